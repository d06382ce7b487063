using Velkor.Zentrix.Leaderboards.Data;

namespace Velkor.Zentrix.Activities;

public sealed class LeaderboardActivityData : ActivityData<LeaderboardParticipationData>;
