using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Tournaments;

// Small responses about games and their prizes. Times are Unix times in seconds.

public sealed record GameResponseData(string Id, string? Name, string? GameType, JRaw? Gameplay);

public sealed record GameStartResponseData([property: JsonRequired] string TournamentPassId, long AdStartAvailableAt, BalanceServerData? Balance);

/// <summary>The outcome of a game without a score: refunded, or counted with 0 points.</summary>
public readonly record struct GameStopResponseData(string? TournamentId, bool GivenBack, string? ParticipationId);

public sealed record ClaimAllResponseData : PrizeResponseData
{
    /// <summary>IDs of the participations whose prizes were claimed.</summary>
    public List<string>? Ids { get; init; }
}
