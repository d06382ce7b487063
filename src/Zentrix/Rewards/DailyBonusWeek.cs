namespace Velkor.Zentrix.Rewards;

/// <param name="NextClaim">When today's bonus becomes available.</param>
/// <param name="Today">Index of the next day to claim. It advances with each claim, not with the calendar.</param>
/// <param name="GamesNeeded">Number of games that the player must have played.</param>
public sealed record DailyBonusWeek(DateTimeOffset NextClaim, int Today, uint GamesNeeded, IReadOnlyList<DailyBonusDay> Days)
{
    /// <summary>Returns this week with the given days claimed.</summary>
    public DailyBonusWeek WithClaimed(IReadOnlyList<DailyBonusDay> claimed, DateTimeOffset nextClaim) => this with
    {
        NextClaim = nextClaim,
        // Missed days can be claimed before today's bonus is available. Today's then stays the current day.
        Today = claimed.Any(day => day.Index == Today) ? Math.Min(Today + 1, Days.Count - 1) : Today,
        Days = [.. Days.Select(day => day with { IsClaimed = day.IsClaimed || claimed.Any(other => other.Index == day.Index) })],
    };

    /// <summary>
    /// Returns whether a day of this week has been claimed by now. The next week only starts when all days are claimed, so this is also
    /// true during that week.
    /// </summary>
    public bool IsClaimed(DailyBonusDay day, DailyBonusWeek? now) =>
        now is not null && (now.Today < Today || now.Days.ElementAtOrDefault(day.Index)?.IsClaimed == true);
}
