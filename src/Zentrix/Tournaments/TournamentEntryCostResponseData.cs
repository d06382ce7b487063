using Velkor.Zentrix.Account;

namespace Velkor.Zentrix.Tournaments;

public sealed record TournamentEntryCostResponseData : ItemResponseData
{
    public bool ad_allowed { get; init; }
    public uint ad_count { get; init; }
    public TournamentEntryCostOptionsResponseData[]? options { get; init; }
}

public sealed record TournamentEntryCostOptionsResponseData(double token, uint ticket, uint medal_multiplier);
