namespace Velkor.Zentrix.Leaderboards;

public enum LeaderboardPeriodState : byte
{
    /// <summary>The state isn't loaded yet, or unknown.</summary>
    Prepare = 0,

    InProgress = 1,

    /// <summary>The period is over and ranked, but the prize isn't claimed yet.</summary>
    Results = 2,

    Claimed = 3,
}
