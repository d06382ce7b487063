/*
 * Moves a tank along the grid and fires its bullets: Drive turns it, shifts it toward the nearest
 * lane and then forward, and TryGo drops a shift that the arena blocks.
 */
using System.Numerics;

namespace Velkor.Zentrix.Games.TankGame.Rules;

public abstract class Tank(Vector2 position, Vector2 facing) : Body(position, size: 0.86f)
{
    /// <summary>One of the four directions.</summary>
    public Vector2 Facing { get; private set; } = facing;

    /// <summary>Also aligns the tank with the cells, so that it fits through every gap.</summary>
    private protected void Drive(Arena arena, Vector2 direction, float distance)
    {
        Facing = direction;
        // Driving vertically from (3.3, 5), the lane is X = 3, so the tank slides 0.3 sideways, by
        // at most the distance per call.
        var lane = direction.X == 0 ? Position with { X = MathF.Round(Position.X) } : Position with { Y = MathF.Round(Position.Y) };
        var toLane = lane - Position;
        if (toLane.Length() > distance) toLane *= distance / toLane.Length();
        TryGo(arena, toLane);
        TryGo(arena, direction * distance);
    }

    private protected void Fire(Battle battle, float distance, float speed, bool isFromPlayer) =>
        battle.Arena.Add(new Bullet(Position + Facing * distance, Facing * speed, isFromPlayer));

    void TryGo(Arena arena, Vector2 delta)
    {
        if (delta != default && arena.IsFree(this, Position + delta)) Position += delta;
    }
}
