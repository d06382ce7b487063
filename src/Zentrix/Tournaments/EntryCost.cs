using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Tournaments;

/// <summary>The ways into a tournament and what they cost.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public readonly record struct EntryCost(
    [property: JsonProperty("tickets")] uint Gems,
    [property: JsonProperty("tokens")] double Cash,
    bool AdAllowed,
    uint AdCount,
    EntryOption[]? Options)
{
    /// <summary>One of the ways in costs money and nothing else.</summary>
    public bool HasCashEntry() => this is { Cash: > 0, Gems: 0 } || Options?.Any(option => option is { Cash: > 0, Gems: 0 }) == true;
}
