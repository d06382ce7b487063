using System.Numerics;

namespace Velkor.Zentrix.Games.TankGame.Rules;

/// <summary>Terrain that fills one cell of the arena.</summary>
public sealed class Block(BlockKind kind, Vector2 position) : Body(position, size: 1)
{
    public BlockKind Kind => kind;

    public bool StopsTanks => kind != BlockKind.Bush;

    public bool StopsBullets => kind is BlockKind.Wall or BlockKind.Barrier;
}
