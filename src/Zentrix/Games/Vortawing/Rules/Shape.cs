using System.Numerics;

namespace Velkor.Zentrix.Games.Vortawing.Rules;

/// <summary>The body of something, as far as others can hit it: a line of this length to both sides of its middle, grown by a radius.</summary>
public sealed record Shape(float Reach, float Radius)
{
    /// <summary>Long enough to leave the picture, however high its end is.</summary>
    public static readonly Shape Column = new(7, 0.5f);

    public static readonly Shape Boulder = new(0, 0.8f);

    public static readonly Shape Rocket = new(0.5f, 0.24f);

    /// <summary>Smaller than it looks, so that nobody crashes into thin air.</summary>
    public static readonly Shape Flyer = new(0.34f, 0.3f);

    public static readonly Shape Diamond = new(0, 0.45f);

    /// <summary>From the middle to the end.</summary>
    public float Length => Reach + Radius;

    /// <summary>Whether the two touch; each is where its middle is, and turned by so many degrees.</summary>
    public static bool Touch(Shape a, Vector2 middle, float degrees, Shape b, Vector2 otherMiddle, float otherDegrees)
    {
        var way = Direction(degrees) * a.Reach;
        var otherWay = Direction(otherDegrees) * b.Reach;
        var (start, end) = (middle - way, middle + way);
        var (otherStart, otherEnd) = (otherMiddle - otherWay, otherMiddle + otherWay);
        // Two lines that don't cross are nearest at one of their ends, and steps are too small to jump across one.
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
        var way = end - start;
        var share = way == default ? 0 : Math.Clamp(Vector2.Dot(point - start, way) / way.LengthSquared(), 0, 1);
        return Vector2.Distance(point, start + way * share);
    }
}
