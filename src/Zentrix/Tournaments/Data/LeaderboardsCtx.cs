namespace Velkor.Zentrix.Tournaments.Data;

/// <summary>Where leaderboards, activities and screens meet; one record, shared by all.</summary>
public sealed class LeaderboardsCtx : IDisposable
{
    /// <summary>By id.</summary>
    public ObservableMap<string, LeaderboardParticipationData> LeaderboardParticipations { get; } = new();

    /// <summary>Told after each update of <see cref="LeaderboardParticipations"/>.</summary>
    public ReactiveTrigger LeaderboardsRepositoryUpdated { get; } = new();

    /// <summary>Opens the screen of a period.</summary>
    public ObservableCommand<LeaderboardParticipationData> ShowLeaderboardViewCommand { get; } = new();

    /// <summary>Loads more of a period's rows.</summary>
    public ObservableCommand<LeaderboardParticipationData> UpdateLeaderboardPlacementsCommand { get; } = new();

    public void Dispose() => OwnMembers.Dispose(this);
}
