using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Velkor.Zentrix.Account;

namespace Velkor.Zentrix.Tournaments;

// The short answers about games and their prizes. Times are in seconds since 1970.

public sealed record GameResponseData(string Id, string? Name, string? GameType, JRaw? Gameplay);

public sealed record GameStartResponseData([property: JsonRequired] string TournamentPassId, long AdStartAvailableAt, BalanceServerData? Balance);

/// <summary>What became of a game without a score: given back, or counted with 0 points.</summary>
public readonly record struct GameStopResponseData(string? TournamentId, bool GivenBack, string? ParticipationId);

public sealed record ClaimAllResponseData : PrizeResponseData
{
    /// <summary>What this call has claimed.</summary>
    public List<string>? Ids { get; init; }
}
