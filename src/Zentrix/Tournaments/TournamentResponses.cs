using Newtonsoft.Json.Linq;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Tournaments;

// The short answers about games and their prizes. Times are in seconds since 1970.

public sealed record GameResponseData(string id, string? name, string? game_type, JRaw? gameplay);

public sealed record GameStartResponseData(string tournament_pass_id, long ad_start_available_at, BalanceServerData? balance);

/// <summary>What became of a game without a score: given back, or counted with 0 points.</summary>
public readonly record struct GameStopResponseData(string? tournament_id, bool given_back);

public sealed record ClaimAllResponseData
{
    /// <summary>What this call has claimed.</summary>
    public List<string> ids { get; init; } = [];
}
