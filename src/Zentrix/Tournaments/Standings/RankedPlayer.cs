using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Tournaments.Standings;

[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public readonly record struct RankedPlayer
{
    public string? Id { get; init; }
    public string? Name { get; init; }
    public string? AvatarImage { get; init; }

    /// <summary>Starts at 1.</summary>
    public uint Place { get; init; }

    public uint Score { get; init; }

    /// <summary>True for the signed-in player.</summary>
    public bool IsOwn { get; init; }

    /// <summary>Whether the entry was free.</summary>
    [JsonProperty("isAdPayed")] public bool IsAdPaid { get; init; }

    // The typo is part of the file format.
    [JsonProperty("medalsMultiplayer")] public uint MedalMultiplier { get; init; }
    public uint MedalMultiplierModifier { get; init; }
}
