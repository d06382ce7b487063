using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Tournaments;

/// <summary>The prize for a row of places; the winner's index is 0, and both ends are included.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public readonly record struct PrizeTier([property: JsonProperty("reward")] Prize Prize, uint FromPlaceIndex, uint ToPlaceIndex);
