using Newtonsoft.Json;

namespace Velkor.Zentrix.Leaderboards;

// Its kind, like the state of a period, comes as a name or its number, and is read as a text: one that this version
// doesn't know yet must not hide all the others.
public sealed record LeaderboardResponseData
{
    [JsonRequired]
    public required string Id { get; init; }

    public string? Name { get; init; }
    public string? Description { get; init; }
    public LeaderboardRewardResponseData[]? Rewards { get; init; }
    public string[]? GameTypes { get; init; }
    public string? Type { get; init; }
    public string? SubType { get; init; }
    public bool BestScore { get; init; }
}
