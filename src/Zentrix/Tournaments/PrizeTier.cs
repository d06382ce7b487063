using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Tournaments;

/// <summary>The prize for a range of places. The indices are zero-based and inclusive.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public readonly record struct PrizeTier([property: JsonProperty("reward")] Prize Prize, uint FromPlaceIndex, uint ToPlaceIndex);
