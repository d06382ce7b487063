using LocalServer.Core;

namespace LocalServer.Competitions;

/// <summary>A leaderboard that restarts every day or week.</summary>
sealed record Leaderboard(string Id, string Name, string Description, League League)
{
    public Game Game { get; init; } = Games.Blocks;

    /// <summary>Counts the medals won in tournaments, not the scores of games.</summary>
    public bool CountsMedals { get; init; }

    /// <summary>Only the best game counts; otherwise the scores are added up.</summary>
    public bool BestScore { get; init; }

    /// <summary>Runs from Monday to Sunday; otherwise for a day.</summary>
    public bool Weekly { get; init; }

    public required Prize[] Prizes { get; init; }

    public long Length => Weekly ? Calendar.Week : Calendar.Day;

    /// <summary>Start of the period that contains the time.</summary>
    public long StartOf(long time) => Weekly ? Calendar.StartOfWeek(time) : Calendar.StartOfDay(time);
}
