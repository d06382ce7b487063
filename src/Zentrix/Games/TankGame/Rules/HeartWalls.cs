using System.Numerics;

namespace Velkor.Zentrix.Games.TankGame.Rules;

/// <summary>The walls around the heart, which can turn into barriers for a while.</summary>
sealed class HeartWalls(Battle battle)
{
    public static readonly Vector2[] Cells = [new(-1, -6), new(1, -6), new(-1, -5), new(1, -5), new(0, -5)];

    readonly List<Block> _walls = [.. Cells.Select(cell => battle.Arena.Add(new Block(BlockKind.Wall, cell)))];
    readonly List<Block> _barriers = [];

    /// <summary>Replaces the walls with barriers, also where a wall was destroyed. Enemy tanks in these cells are hit.</summary>
    public void Harden()
    {
        if (_barriers.Count > 0) return;
        _walls.RemoveAll(wall => wall.IsGone);
        foreach (var wall in _walls) wall.Remove();
        foreach (var cell in Cells)
        {
            var barrier = battle.Arena.Add(new Block(BlockKind.Barrier, cell));
            _barriers.Add(barrier);
            battle.Arena.ForEachTouching(barrier, other => (other as EnemyTank)?.Hit(battle));
        }
    }

    /// <summary>Replaces the barriers with walls, except where a wall was destroyed before.</summary>
    public void Soften()
    {
        foreach (var barrier in _barriers) barrier.Remove();
        _barriers.Clear();
        for (var i = 0; i < _walls.Count; i++) _walls[i] = battle.Arena.Add(new Block(BlockKind.Wall, _walls[i].Position));
    }
}
