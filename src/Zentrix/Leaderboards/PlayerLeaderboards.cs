using Velkor.Zentrix.Leaderboards.Data;

namespace Velkor.Zentrix.Leaderboards;

/// <summary>The player's part in leaderboards: each period with its ranking, and the prizes.</summary>
public sealed class PlayerLeaderboards(LeaderboardsCtx boards, ReadOnlyObservableValue<LeaderboardParticipationData?> activeScore, ReadOnlyObservableValue<LeaderboardParticipationData?> activeMedals)
    : BaseDisposable
{
    /// <summary>The periods that the player takes part in, by id.</summary>
    public ReadOnlyObservableMap<string, LeaderboardParticipationData> Participations => boards.LeaderboardParticipations;

    /// <summary>The one by score that the menu shows.</summary>
    public ReadOnlyObservableValue<LeaderboardParticipationData?> ActiveScore => activeScore;

    /// <summary>The one by medals that the menu shows.</summary>
    public ReadOnlyObservableValue<LeaderboardParticipationData?> ActiveMedals => activeMedals;

    /// <summary>Comes after each answer of the server about them all.</summary>
    public IReadOnlyReactiveTrigger Updated => boards.LeaderboardsRepositoryUpdated;

    /// <summary>The player looks at this one's ranking.</summary>
    public ReadOnlyObservableCommand<LeaderboardParticipationData> Shown => boards.ShowLeaderboardViewCommand;

    /// <summary>Opens its ranking, and loads more of it.</summary>
    public void Show(LeaderboardParticipationData participation) => boards.ShowLeaderboardViewCommand.Execute(participation);

    /// <summary>Claims whatever has been won and not claimed yet.</summary>
    public Task ClaimAllAsync()
    {
        boards.TryClaimAllLeaderboards.Execute();
        return Task.CompletedTask;
    }
}
