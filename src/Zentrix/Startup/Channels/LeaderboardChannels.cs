using Velkor.Zentrix.Leaderboards.Data;

namespace Velkor.Zentrix.Startup.Channels;

/// <summary>Leaderboards, and the player's part in their periods.</summary>
public sealed class LeaderboardChannels : IDisposable
{
    public ReactiveTrigger updateLeaderboards { get; } = new();
    public ReactiveTrigger leaderboardsRepositoryUpdated { get; } = new();
    public ObservableCommand<LeaderboardParticipationData> updateLeaderboardPlacementsCommand { get; } = new();
    public ObservableCommand<LeaderboardParticipationData> showLeaderboardViewCommand { get; } = new();
    public ObservableCommand tryClaimAllLeaderboards { get; } = new();

    public void Dispose() => OwnMembers.Dispose(this);
}
