using Velkor.Zentrix.Leaderboards;

namespace Velkor.Zentrix.Activities;

public sealed class LeaderboardResult : CompetitionResult
{
    public required LeaderboardPeriod Period;
}
