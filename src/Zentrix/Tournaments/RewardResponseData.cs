using Newtonsoft.Json;
using Velkor.Zentrix.Account;

namespace Velkor.Zentrix.Tournaments;

/// <summary>The prize for a range of places. LowPlace is the last place of the range, zero-based.</summary>
public sealed record RewardResponseData : ItemResponseData
{
    public uint LowPlace { get; init; }
    public uint LbMedalsAd { get; init; }
    public uint Experience { get; init; }
    public float ExperiencePercent { get; init; }
    public RewardOptionsResponseData[]? Options { get; init; }
}

public sealed record RewardOptionsResponseData(
    [property: JsonProperty("token")] double Cash,
    [property: JsonProperty("ticket")] uint Gems,
    uint MedalMultiplier,
    uint Experience,
    uint LbMedals);
