namespace Velkor.Zentrix.Leaderboards;

public enum LeaderboardPeriodState : byte
{
    Prepare = 0,
    InProgress = 1,

    /// <summary>The period is over and ranked, the prize not yet claimed.</summary>
    Results = 2,

    Claimed = 3,
}
