using Velkor.Zentrix.Leaderboards.Api;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Leaderboards.Data;

/// <summary>Where leaderboards, activities and screens meet; one record, shared by all.</summary>
public sealed class LeaderboardsCtx
{
    public required ReadOnlyObservableValue<string> PlayerId { get; init; }
    public required ReadOnlyObservableValue<string?> PlayerName { get; init; }
    public required ReadOnlyObservableValue<string?> PlayerAvatarImage { get; init; }

    /// <summary>By id. Only the repository and the claims change it.</summary>
    public required ObservableMap<string, LeaderboardParticipationData> LeaderboardParticipations { get; init; }

    /// <summary>Those among the player's recent activities.</summary>
    public required ObservableList<LeaderboardParticipationData> LeaderboardActivities { get; init; }

    /// <summary>Asks for an update ahead of time.</summary>
    public required IReadOnlyReactiveTrigger UpdateLeaderboardsRepository { get; init; }

    /// <summary>Told after each update of <see cref="LeaderboardParticipations"/>.</summary>
    public required ReactiveTrigger LeaderboardsRepositoryUpdated { get; init; }

    public required ReadOnlyObservableValue<bool> UpdateLeaderboardsOverTime { get; init; }

    /// <summary>Loads more of a period's rows.</summary>
    public required ObservableCommand<LeaderboardParticipationData> UpdateLeaderboardPlacementsCommand { get; init; }

    /// <summary>A tournament game has brought this score.</summary>
    public required ReactiveEvent<TournamentInfoData, uint> UpdateGameScoreParticipationsAfterGame { get; init; }

    /// <summary>Opens the screen of a period.</summary>
    public required ObservableCommand<LeaderboardParticipationData> ShowLeaderboardViewCommand { get; init; }

    /// <summary>Claims whatever has been won and not claimed yet.</summary>
    public required ObservableCommand TryClaimAllLeaderboards { get; init; }

    /// <summary>There as soon as the leaderboards are.</summary>
    public LeaderboardsApiClient APIClient { get; set; } = null!;
}
