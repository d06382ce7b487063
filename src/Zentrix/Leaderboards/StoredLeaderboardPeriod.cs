using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Leaderboards;

/// <summary>An element of the cache file. Its members are named, and ordered, as the files of earlier versions have them.</summary>
sealed record StoredLeaderboardPeriod
{
    public required string id { get; init; }
    public required string leaderboardId { get; init; }
    public required long startUnixTime { get; init; }
    public required DateTime startTime { get; init; }
    public required DateTime finishTime { get; init; }
    public required uint ownScore { get; init; }
    public required uint ownPlace { get; init; }
    public required Prize ownReward { get; init; }
    public required uint tryCount { get; init; }
    public required LeaderboardPeriodState state { get; init; }
    public required Standing[] placements { get; init; }
}
