using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Tournaments.Standings;

/// <summary>
/// A place in a ranking, and its prize. The place is free if the player has no ID. Serialized: the names are part of the file format.
/// </summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public readonly record struct Standing(
    [property: JsonProperty("user")] RankedPlayer Player,
    [property: JsonProperty("reward")] Prize Prize);
