using LocalServer.Core;

namespace LocalServer.Competitions;

/// <summary>A ranking that starts anew each period.</summary>
sealed record Leaderboard(string Id, string Name, string Description, League League)
{
    public Game Game { get; init; } = Games.Blocks;

    /// <summary>Counts the medals won in tournaments, not the scores of games.</summary>
    public bool Medals { get; init; }

    /// <summary>The best game counts alone; otherwise all add up.</summary>
    public bool BestScore { get; init; }

    /// <summary>Runs from Monday to Sunday; otherwise for a day.</summary>
    public bool Weekly { get; init; }

    public required Prize[] Prizes { get; init; }

    public long Length => Weekly ? Calendar.Week : Calendar.Day;

    /// <summary>The start of the period that a moment lies in.</summary>
    public long StartOf(long time) => Weekly ? Calendar.StartOfWeek(time) : Calendar.StartOfDay(time);
}
