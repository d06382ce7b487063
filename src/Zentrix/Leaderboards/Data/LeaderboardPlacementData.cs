using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Leaderboards.Data;

/// <summary>One row of a leaderboard's period.</summary>
public readonly record struct LeaderboardPlacementData(
    LeaderboardParticipationData participation, LeaderboardUserData user, RewardData reward);
