using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Leaderboards;

/// <summary>One row of a leaderboard's period.</summary>
public readonly record struct LeaderboardPlacementData(
    LeaderboardParticipationData participation, LeaderboardUserData user, RewardData reward);
