using System.Numerics;

namespace Velkor.Zentrix.Games.Vortawing.Rules;

/// <summary>A capsule for collisions: a line that extends by <c>Reach</c> to both sides of the center, with a radius.</summary>
public sealed record Shape(float Reach, float Radius)
{
    /// <summary>Long enough to extend beyond the screen at any height.</summary>
    public static readonly Shape Column = new(7, 0.5f);

    public static readonly Shape Boulder = new(0, 0.8f);

    public static readonly Shape Rocket = new(0.5f, 0.24f);

    /// <summary>Smaller than its picture, so that a near miss is never a crash.</summary>
    public static readonly Shape Flyer = new(0.34f, 0.3f);

    public static readonly Shape Diamond = new(0, 0.45f);

    /// <summary>The distance from the center to the end.</summary>
    public float Length => Reach + Radius;

    /// <summary>Returns whether two shapes overlap, each given by its center and rotation.</summary>
    public static bool Touch(Shape a, Vector2 center, float degrees, Shape b, Vector2 otherCenter, float otherDegrees)
    {
        var offset = Direction(degrees) * a.Reach;
        var otherOffset = Direction(otherDegrees) * b.Reach;
        var (start, end) = (center - offset, center + offset);
        var (otherStart, otherEnd) = (otherCenter - otherOffset, otherCenter + otherOffset);
        // Lines that don't cross are nearest at one of their ends. Lines that cross aren't detected here, but
        // the simulation's steps are so small that the shapes touch in an earlier one.
        var distance = Math.Min(
            Math.Min(Distance(start, otherStart, otherEnd), Distance(end, otherStart, otherEnd)),
            Math.Min(Distance(otherStart, start, end), Distance(otherEnd, start, end)));
        return distance < a.Radius + b.Radius;
    }

    public static Vector2 Direction(float degrees)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new(cos, sin);
    }

    static float Distance(Vector2 point, Vector2 start, Vector2 end)
    {
        var line = end - start;
        var share = line == default ? 0 : Math.Clamp(Vector2.Dot(point - start, line) / line.LengthSquared(), 0, 1);
        return Vector2.Distance(point, start + line * share);
    }
}
