namespace Velkor.Zentrix.Games.FallingBlocks.Rules;

/// <summary>The pieces and their points. The server's <c>Games</c> must know the possible scores before it offers the game.</summary>
static class FallingBlocksContent
{
    /// <summary>How long a falling piece stays in each row, in the first level.</summary>
    public const float SecondsPerRow = 0.8f;

    /// <summary>The points for each second that a piece lands earlier than it would by itself.</summary>
    public const int PointsPerSecondSaved = 5;

    public const int NextPieces = 3;

    /// <summary>The points for full rows, indexed by the number of rows cleared at once.</summary>
    public static readonly IReadOnlyList<int> RowPoints = [0, 100, 300, 600, 1200];

    public static readonly IReadOnlyList<Level> Levels =
    [
        new(0, 1, 1),
        new(1500, 1.5f, 2),
        new(4000, 2, 3),
        new(8000, 2.5f, 4),
        new(13_000, 3, 5),
        new(19_000, 4, 6),
        new(26_000, 5, 8),
    ];

    public static readonly IReadOnlyList<PieceKind> Kinds =
    [
        new("teal", "....", "####", "....", "...."),
        new("yellow", "##", "##"),
        new("velvet", ".#.", "###", "..."),
        new("green", ".##", "##.", "..."),
        new("red", "##.", ".##", "..."),
        new("blue", "#..", "###", "..."),
        new("orange", "..#", "###", "..."),
    ];
}
