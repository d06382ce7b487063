namespace Velkor.Zentrix.Rewards;

/// <param name="NextClaim">When today's bonus opens.</param>
/// <param name="Today">The index of the day that comes next; it moves with each claim, not with the calendar.</param>
/// <param name="GamesNeeded">Number of games before the bonus is available.</param>
public sealed record DailyBonusWeek(DateTimeOffset NextClaim, int Today, uint GamesNeeded, IReadOnlyList<DailyBonusDay> Days)
{
    /// <summary>Returns this week with the given days claimed.</summary>
    public DailyBonusWeek After(IReadOnlyList<DailyBonusDay> claimed, DateTimeOffset nextClaim) => this with
    {
        NextClaim = nextClaim,
        // Missed days can be claimed before today's bonus is available. Today's then stays the current day.
        Today = claimed.Any(day => day.Index == Today) ? Math.Min(Today + 1, Days.Count - 1) : Today,
        Days = [.. Days.Select(day => day with { IsClaimed = day.IsClaimed || claimed.Any(other => other.Index == day.Index) })],
    };

    /// <summary>
    /// Whether a day of this week has been claimed by now. Also true once the next week has started, because that requires all days to be
    /// claimed.
    /// </summary>
    public bool IsClaimed(DailyBonusDay day, DailyBonusWeek? now) =>
        now is not null && (now.Today < Today || now.Days.ElementAtOrDefault(day.Index)?.IsClaimed == true);
}
