using System.Numerics;

namespace Velkor.Zentrix.Games.Vortawing.Rules;

/// <summary>
/// A rock in the template of an obstacle, with its position relative to the obstacle. The position of a column is not its center, but the
/// middle of the gap beyond its tip.
/// </summary>
public sealed record RockPlan(Shape Shape, float X, float Y, float Degrees = 0)
{
    /// <summary>The amplitude of its vertical movement.</summary>
    public float Swing { get; init; }

    /// <summary>Creates a column that stands on the ground.</summary>
    public static RockPlan Standing(float x, float y = 0, float lean = 0) => new(Shape.Column, x, y, 90 + lean);

    /// <summary>Creates a column that hangs from above.</summary>
    public static RockPlan Hanging(float x, float y = 0, float lean = 0) => new(Shape.Column, x, y, -90 + lean);

    /// <summary>Creates the rock for an obstacle at this position. Columns that face each other leave a gap of this size.</summary>
    public Rock Build(Vector2 position, float gap)
    {
        var distance = Shape == Shape.Column ? gap / 2 + Shape.Length : 0;
        return new(this, position + new Vector2(X, Y) - Shape.Direction(Degrees) * distance);
    }
}
