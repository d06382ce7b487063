namespace LocalServer.Competitions;

/// <summary>A ranking that starts anew each period.</summary>
sealed record Leaderboard(string Id, string Name, string Description, League League)
{
    const long Day = 24 * 60 * 60;

    public Game Game { get; init; } = Games.Blocks;

    /// <summary>Counts the medals won in tournaments, not the scores of games.</summary>
    public bool Medals { get; init; }

    /// <summary>The best game counts alone; otherwise all add up.</summary>
    public bool BestScore { get; init; }

    /// <summary>A week begins on Monday; 1970 began on a Thursday.</summary>
    public bool Weekly { get; init; }

    public required Prize[] Prizes { get; init; }

    public long Length => Weekly ? 7 * Day : Day;

    /// <summary>The start of the period that a moment lies in.</summary>
    public long StartOf(long time) => time - (time + (Weekly ? 3 * Day : 0)) % Length;
}
