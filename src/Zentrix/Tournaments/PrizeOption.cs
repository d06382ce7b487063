using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Tournaments;

/// <summary>The prize of a place for those who have paid this entry fee.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public readonly record struct PrizeOption(
    [property: JsonProperty("tokens")] double Cash,
    [property: JsonProperty("tickets")] uint Gems,
    [property: JsonProperty("medalsMultiplayer")] uint MedalMultiplier,
    uint Medals,
    uint Experience);
