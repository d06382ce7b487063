namespace LocalServer.Competitions;

/// <summary>A row in a ranking.</summary>
/// <param name="Games">Number of games that count in the ranking.</param>
sealed record Standing(string Id, string Name, string Avatar, long Score, int Games)
{
    /// <summary>From 1.</summary>
    public int Place { get; init; }
}
