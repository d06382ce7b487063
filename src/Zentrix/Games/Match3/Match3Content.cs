using Velkor.Zentrix.Games.Match3.Rules;

namespace Velkor.Zentrix.Games.Match3;

/// <summary>
/// The tiles and their spawn chances. With these, a careful player wins half of the games. The server's <c>Games</c> validates the scores:
/// check it when you change these numbers.
/// </summary>
public static class Match3Content
{
    /// <summary>The number of tiles of its color that charge the magnet.</summary>
    public const int MagnetCharge = 15;

    public static readonly IReadOnlyList<TileColor> Colors =
        [TileColor.Blue, TileColor.Green, TileColor.Orange, TileColor.Purple, TileColor.Red, TileColor.Yellow];

    /// <summary>
    /// Spawn chances: a row for each color, a value for each column. A color is frequent in neighboring columns, so that it forms
    /// matches. All rows have the same sum, and so have all columns. Each game assigns the colors to the rows at random.
    /// </summary>
    public static readonly IReadOnlyList<int[]> SpawnChances =
    [
        [14, 13, 9, 6, 6, 9, 13],
        [12, 14, 13, 10, 7, 6, 8],
        [8, 12, 14, 13, 10, 7, 6],
        [6, 7, 11, 14, 14, 11, 7],
        [8, 6, 7, 10, 13, 14, 12],
        [12, 8, 6, 7, 10, 13, 14],
    ];
}
