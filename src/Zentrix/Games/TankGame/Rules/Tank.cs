using System.Numerics;

namespace Velkor.Zentrix.Games.TankGame.Rules;

public abstract class Tank(Vector2 place, Vector2 facing) : Body(place, size: 0.86f)
{
    /// <summary>One of the four directions.</summary>
    public Vector2 Facing { get; private set; } = facing;

    /// <summary>Aligns itself with the cells while driving, so that it fits through every gap.</summary>
    private protected void Drive(Arena arena, Vector2 direction, float way)
    {
        Facing = direction;
        var lane = direction.X == 0 ? Position with { X = MathF.Round(Position.X) } : Position with { Y = MathF.Round(Position.Y) };
        var toLane = lane - Position;
        if (toLane.Length() > way) toLane *= way / toLane.Length();
        TryGo(arena, toLane);
        TryGo(arena, direction * way);
    }

    private protected void Fire(Battle battle, float distance, float speed, bool isPlayers) =>
        battle.Arena.Add(new Bullet(Position + Facing * distance, Facing * speed, isPlayers));

    void TryGo(Arena arena, Vector2 way)
    {
        if (way != default && arena.IsFree(this, Position + way)) Position += way;
    }
}
