using Newtonsoft.Json;

namespace Velkor.Zentrix.Leaderboards;

// Kinds and states come as a name or its number, and are read as texts: one that this version doesn't know yet must not
// hide all the others.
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
