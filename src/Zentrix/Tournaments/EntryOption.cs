using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Tournaments;

/// <summary>One of several prices at which players can enter a tournament.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public readonly record struct EntryOption(
    [property: JsonProperty("tokens")] double Cash,
    [property: JsonProperty("tickets")] uint Gems,
    // The typo is part of the file format.
    [property: JsonProperty("medalsMultiplayer")] uint MedalMultiplier);
