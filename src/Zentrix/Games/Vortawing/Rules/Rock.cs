using System.Numerics;

namespace Velkor.Zentrix.Games.Vortawing.Rules;

/// <summary>A solid part of an obstacle: a column, boulder or rocket.</summary>
public sealed class Rock(RockPlan plan, Vector2 position)
{
    readonly Vector2 _home = position;

    public Shape Shape => plan.Shape;

    /// <summary>The direction that the rock points in, counter-clockwise; 0 is to the right.</summary>
    public float Degrees => plan.Degrees;

    /// <summary>The center of the rock.</summary>
    public Vector2 Position { get; private set; } = position;

    public bool Touches(Vector2 flyer) => Shape.Touch(Shape.Flyer, flyer, 0, Shape, Position, Degrees);

    /// <summary>Moves the rock up or down, if its plan says so; <paramref name="swing"/> goes from -1 to 1.</summary>
    internal void Swing(float swing) => Position = _home + new Vector2(0, plan.Swing * swing);

    internal void Fly(float distance) => Position += Shape.Direction(Degrees) * distance;
}
