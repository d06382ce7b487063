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

    /// <summary>The prizes of the same place for other entry options.</summary>
    public PrizeOption[]? Options { get; init; }

    /// <summary>The medals after multiplication.</summary>
    public uint MedalsTotal { get; init; }

    public bool HasCashOrGems() => Cash > 0 || Gems > 0;
}
