using System.Numerics;

namespace Velkor.Engine.World.Physics;

/// <summary>The outline of a collider, around its node's pivot: a convex row of corners, grown by a radius.</summary>
public sealed class HitShape
{
    HitShape(float radius, params Vector2[] corners) => (Radius, Corners) = (radius, corners);

    internal Vector2[] Corners { get; }

    internal float Radius { get; }

    public static HitShape Box(float width, float height)
    {
        var (x, y) = (width / 2, height / 2);
        return new(0, new(-x, -y), new(x, -y), new(x, y), new(-x, y));
    }

    public static HitShape Circle(float radius) => new(radius, Vector2.Zero);

    /// <summary>A box whose shorter sides are half circles.</summary>
    public static HitShape Capsule(float width, float height)
    {
        var radius = Math.Min(width, height) / 2;
        var end = new Vector2(width / 2 - radius, height / 2 - radius);
        return new(radius, -end, end);
    }

    /// <summary>The corners follow each other around it, without dents.</summary>
    public static HitShape Polygon(params Vector2[] corners) => new(0, corners);
}
