using Velkor.Zentrix.Games;

namespace Velkor.Zentrix.Leaderboards.Data;

/// <summary>For screens that aren't rebuilt yet.</summary>
public sealed class LeaderboardsCtx
{
    public required ObservableMap<string, LeaderboardParticipationData> LeaderboardParticipations { get; init; }
    public required ReactiveTrigger LeaderboardsRepositoryUpdated { get; init; }
    public required ObservableCommand<LeaderboardParticipationData> ShowLeaderboardViewCommand { get; init; }
    public required Func<LeaderboardParticipationData, GameType, bool> IsLocked { get; init; }
}
