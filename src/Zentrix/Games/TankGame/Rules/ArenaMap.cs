using System.Numerics;

namespace Velkor.Zentrix.Games.TankGame.Rules;

/// <summary>
/// The map of an arena, row by row from the top: # wall, X barrier, ~ water, ^ bush, and the cells for fuel (f) and boosters (b). The cells
/// of the heart, its walls and the player's start are the same in all maps, and must be free.
/// </summary>
public sealed class ArenaMap(params string[] rows)
{
    public IEnumerable<Vector2> FuelCells => Find('f');

    public IEnumerable<Vector2> BoosterCells => Find('b');

    public IEnumerable<Block> Blocks =>
    [
        .. Find('#').Select(cell => new Block(BlockKind.Wall, cell)),
        .. Find('X').Select(cell => new Block(BlockKind.Barrier, cell)),
        .. Find('~').Select(cell => new Block(BlockKind.Water, cell)),
        .. Find('^').Select(cell => new Block(BlockKind.Bush, cell)),
    ];

    IEnumerable<Vector2> Find(char mark) =>
        from y in Enumerable.Range(0, Arena.Side)
        from x in Enumerable.Range(0, Arena.Side)
        where rows[y][x] == mark
        select new Vector2(x - Arena.Reach, Arena.Reach - y);
}
