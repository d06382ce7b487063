/*
 * Turns a response's placement name into an AdPlacementType by exact, case-sensitive match. Null,
 * "Banner" and unknown names give empty instead of an exception.
 */
using Velkor.Zentrix.Core.Config;

namespace Velkor.Zentrix.Core.Data;

public static class ZentrixExtensions
{
    public static AdPlacementType GetAdPlacementTypeFromResponse(string? type) => type switch
    {
        "banner" => AdPlacementType.banner,
        "interstitial" => AdPlacementType.interstitial,
        "rewarded" => AdPlacementType.rewarded,
        _ => AdPlacementType.empty,
    };
}
