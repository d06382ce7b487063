using System.Numerics;

namespace Velkor.Zentrix.Games.Vortawing.Rules;

/// <summary>Where an obstacle has a rock, seen from its own beginning. A column's place is the middle of the gap that it ends at.</summary>
public sealed record RockPlan(Shape Shape, float X, float Y, float Degrees = 0)
{
    /// <summary>So far it goes up and down.</summary>
    public float Swing { get; init; }

    /// <summary>Stands on the ground.</summary>
    public static RockPlan Standing(float x, float y = 0, float lean = 0) => new(Shape.Column, x, y, 90 + lean);

    /// <summary>Hangs from above.</summary>
    public static RockPlan Hanging(float x, float y = 0, float lean = 0) => new(Shape.Column, x, y, -90 + lean);

    /// <summary>Builds it in an obstacle that is there; facing columns end a gap apart.</summary>
    public Rock Build(Vector2 obstacle, float gap)
    {
        var back = Shape == Shape.Column ? gap / 2 + Shape.Length : 0;
        return new(this, obstacle + new Vector2(X, Y) - Shape.Direction(Degrees) * back);
    }
}
