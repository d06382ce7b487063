namespace Velkor.Zentrix.Rewards;

/// <param name="NextClaim">When today's bonus opens.</param>
/// <param name="Today">The index of the day that comes next; it moves with each claim, not with the calendar.</param>
/// <param name="GamesNeeded">The bonus begins after so many games.</param>
public sealed record DailyBonusWeek(DateTimeOffset NextClaim, int Today, uint GamesNeeded, IReadOnlyList<DailyBonusDay> Days)
{
    /// <summary>How it goes on once these days are claimed.</summary>
    public DailyBonusWeek After(IReadOnlyList<DailyBonusDay> claimed, DateTimeOffset nextClaim) => this with
    {
        NextClaim = nextClaim,
        // What was missed can also be claimed before today's opens, which then still comes.
        Today = claimed.Any(day => day.Index == Today) ? Math.Min(Today + 1, Days.Count - 1) : Today,
        Days = [.. Days.Select(day => day with { IsClaimed = day.IsClaimed || claimed.Any(other => other.Index == day.Index) })],
    };

    /// <summary>Whether the player has a day of this week by now. The next one begins only when they have all.</summary>
    public bool IsClaimed(DailyBonusDay day, DailyBonusWeek? now) =>
        now is not null && (now.Today < Today || now.Days.ElementAtOrDefault(day.Index)?.IsClaimed == true);
}
