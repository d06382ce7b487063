using Newtonsoft.Json;
using Velkor.Zentrix.Account;

namespace Velkor.Zentrix.Tournaments;

public sealed record TournamentEntryCostResponseData : ItemResponseData
{
    public bool AdAllowed { get; init; }
    public uint AdCount { get; init; }
    public TournamentEntryCostOptionsResponseData[]? Options { get; init; }
}

public sealed record TournamentEntryCostOptionsResponseData(
    [property: JsonProperty("token")] double Cash,
    [property: JsonProperty("ticket")] uint Gems,
    uint MedalMultiplier);
