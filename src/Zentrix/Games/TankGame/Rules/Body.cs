using System.Numerics;

namespace Velkor.Zentrix.Games.TankGame.Rules;

/// <summary>A square thing in the arena. Lengths count in cells from the middle of the arena, y pointing up.</summary>
public abstract class Body(Vector2 place, float size)
{
    public Vector2 Position { get; protected set; } = place;

    public float Size => size;

    /// <summary>True once it has been removed from the arena, for good.</summary>
    public bool IsGone { get; private set; }

    public bool Touches(Body other) => Touches(other.Position, other.Size);

    public bool Touches(Vector2 otherPlace, float otherSize)
    {
        var (way, reach) = (Vector2.Abs(otherPlace - Position), (size + otherSize) / 2);
        return way.X < reach && way.Y < reach;
    }

    internal void Remove() => IsGone = true;

    /// <summary>Advances the body in time.</summary>
    internal virtual void Step(Battle battle, float seconds) { }
}
