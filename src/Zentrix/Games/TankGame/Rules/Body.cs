using System.Numerics;

namespace Velkor.Zentrix.Games.TankGame.Rules;

/// <summary>A square object in the arena. Positions are relative to the middle of the arena, in cells, with Y pointing up.</summary>
public abstract class Body(Vector2 position, float size)
{
    public Vector2 Position { get; protected set; } = position;

    public float Size => size;

    /// <summary>True once the body has been removed from the arena.</summary>
    public bool IsGone { get; private set; }

    public bool Touches(Body other) => Touches(other.Position, other.Size);

    public bool Touches(Vector2 otherPosition, float otherSize)
    {
        var (distance, minDistance) = (Vector2.Abs(otherPosition - Position), (size + otherSize) / 2);
        return distance.X < minDistance && distance.Y < minDistance;
    }

    internal void Remove() => IsGone = true;

    internal virtual void Step(Battle battle, float seconds) { }
}
