using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Tournaments.Standings;

/// <summary>One place of a ranking and its prize; nobody has taken it yet when the player has no id. Kept in files under these names.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public readonly record struct Standing(
    [property: JsonProperty("user")] RankedPlayer Player,
    [property: JsonProperty("reward")] Prize Prize);
