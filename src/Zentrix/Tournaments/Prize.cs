using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Tournaments;

[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public readonly record struct Prize
{
    public uint Experience { get; init; }

    /// <summary>Experience in percent of a level.</summary>
    public float ExperiencePercent { get; init; }

    [JsonProperty("tickets")] public uint Gems { get; init; }
    [JsonProperty("tokens")] public double Cash { get; init; }
    public uint Medals { get; init; }

    /// <summary>The same place's prizes for other entry fees.</summary>
    public PrizeOption[]? Options { get; init; }

    /// <summary>The medals with their multiplier.</summary>
    public uint MedalsTotal { get; init; }

    public bool HasCashOrGems() => Cash > 0 || Gems > 0;
}
