using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Velkor.Zentrix.Tournaments;

/// <summary>The entry options of a tournament and their prices.</summary>
[JsonObject(NamingStrategyType = typeof(CamelCaseNamingStrategy))]
public readonly record struct EntryCost(
    [property: JsonProperty("tickets")] uint Gems,
    [property: JsonProperty("tokens")] double Cash,
    bool AdAllowed,
    uint AdCount,
    EntryOption[]? Options)
{
    /// <summary>Returns true if one of the entry options costs only cash.</summary>
    public bool HasCashEntry() => this is { Cash: > 0, Gems: 0 } || Options?.Any(option => option is { Cash: > 0, Gems: 0 }) == true;
}
