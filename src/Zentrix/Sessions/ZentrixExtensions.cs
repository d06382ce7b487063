/*
 * Turns raw texts from responses into what the client works with: ad placement types and full
 * avatar addresses.
 */
using Velkor.Zentrix.Config;

namespace Velkor.Zentrix.Sessions;

public static class ZentrixExtensions
{
    const string ImagesUrl = "https://art.zentrix.game/images/";

    /// <summary>
    /// Matching is exact and case-sensitive, so null, "Banner" and unknown names give empty instead
    /// of an exception.
    /// </summary>
    public static AdPlacementType GetAdPlacementTypeFromResponse(string? type) => type switch
    {
        "banner" => AdPlacementType.banner,
        "interstitial" => AdPlacementType.interstitial,
        "rewarded" => AdPlacementType.rewarded,
        _ => AdPlacementType.empty,
    };

    /// <summary>The address of an avatar's picture; most ids are one already.</summary>
    public static string GetAvatarUrl(string id) => id.StartsWith("http", StringComparison.Ordinal) ? id : ImagesUrl + id;
}
