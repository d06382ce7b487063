using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Tournaments;

/// <summary>A place's prize for players who paid this entry option.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public readonly record struct PrizeOption(
    [property: JsonProperty("tokens")] double Cash,
    [property: JsonProperty("tickets")] uint Gems,
    // The typo is part of the file format.
    [property: JsonProperty("medalsMultiplayer")] uint MedalMultiplier,
    uint Medals,
    uint Experience);
