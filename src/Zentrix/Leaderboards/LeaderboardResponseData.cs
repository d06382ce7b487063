using Newtonsoft.Json;

namespace Velkor.Zentrix.Leaderboards;

// The server sends types as names or numbers. They are read as strings, so that an unknown value doesn't hide the other leaderboards.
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
