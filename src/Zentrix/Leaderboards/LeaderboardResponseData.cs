using Newtonsoft.Json;

namespace Velkor.Zentrix.Leaderboards;

// Its kind, like the state of a period, comes as a name or its number, and is read as a text: one that this version
// doesn't know yet must not hide all the others.
public sealed record LeaderboardResponseData
{
    [JsonRequired]
    public required string id { get; init; }

    public string? name { get; init; }
    public string? description { get; init; }
    public LeaderboardRewardResponseData[]? rewards { get; init; }
    public string[]? game_types { get; init; }
    public string? type { get; init; }
    public string? sub_type { get; init; }
    public bool best_score { get; init; }
}
