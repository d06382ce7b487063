using System.Numerics;

namespace Velkor.Zentrix.Games.Vortawing.Rules;

/// <summary>A solid part of an obstacle: a column, boulder or rocket.</summary>
public sealed class Rock(RockPlan plan, Vector2 place)
{
    readonly Vector2 _home = place;

    public Shape Shape => plan.Shape;

    /// <summary>Where it points, in degrees counter-clockwise; 0 is to the right.</summary>
    public float Degrees => plan.Degrees;

    /// <summary>Its middle.</summary>
    public Vector2 Position { get; private set; } = place;

    public bool Touches(Vector2 flyer) => Shape.Touch(Shape.Flyer, flyer, 0, Shape, Position, Degrees);

    /// <summary>Moves those that go up and down; <paramref name="swing"/> goes from -1 to 1.</summary>
    internal void Swing(float swing) => Position = _home + new Vector2(0, plan.Swing * swing);

    internal void Fly(float way) => Position += Shape.Direction(Degrees) * way;
}
