using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Tournaments.Activities;

/// <summary>
/// Ties a finished activity to the leaderboard participation it stands for.
/// </summary>
public sealed class LeaderboardActivityData : ActivityData<LeaderboardParticipationData>;
