using Velkor.Zentrix.Games.Match3.Rules;

namespace Velkor.Zentrix.Games.Match3;

/// <summary>
/// What comes into the field, and how often. A careful player wins half of the games by it. The server's <c>Games</c> judges
/// the scores: look there when these numbers change.
/// </summary>
public static class Match3Content
{
    /// <summary>How many blocks of its colour charge the magnet.</summary>
    public const int MagnetCharge = 15;

    public static readonly IReadOnlyList<BlockColor> Colors =
        [BlockColor.Blue, BlockColor.Green, BlockColor.Orange, BlockColor.Purple, BlockColor.Red, BlockColor.Yellow];

    /// <summary>
    /// A row for each colour, a chance for each column: a colour comes often in columns that lie together, so it meets its like.
    /// All rows have the same sum, and all columns. Which colour has which row is drawn for each game.
    /// </summary>
    public static readonly IReadOnlyList<int[]> DropChances =
    [
        [14, 13, 9, 6, 6, 9, 13],
        [12, 14, 13, 10, 7, 6, 8],
        [8, 12, 14, 13, 10, 7, 6],
        [6, 7, 11, 14, 14, 11, 7],
        [8, 6, 7, 10, 13, 14, 12],
        [12, 8, 6, 7, 10, 13, 14],
    ];
}
