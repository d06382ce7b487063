using System.Numerics;
using SkiaSharp;

namespace Velkor.Engine.Widgets;

/// <summary>The radius of each corner of a rectangle.</summary>
public readonly record struct Corners(float TopLeft, float TopRight, float BottomRight, float BottomLeft)
{
    /// <summary>Fully round ends at any size.</summary>
    public static readonly Corners Full = 10_000;

    internal float Largest => Math.Max(Math.Max(TopLeft, TopRight), Math.Max(BottomRight, BottomLeft));

    public static implicit operator Corners(float all) => new(all, all, all, all);

    public static Corners Top(float radius) => new(radius, radius, 0, 0);

    public static Corners Bottom(float radius) => new(0, 0, radius, radius);

    /// <summary>Limits the radii to half of the shorter side.</summary>
    internal Corners Within(Vector2 size)
    {
        var limit = Math.Min(size.X, size.Y) / 2;
        return new(Math.Min(TopLeft, limit), Math.Min(TopRight, limit), Math.Min(BottomRight, limit), Math.Min(BottomLeft, limit));
    }

    /// <summary>Sets the shape to this rectangle with these corners.</summary>
    internal void ApplyTo(SKRoundRect shape, SKRect rect) => shape.SetRectRadii(
        rect, [new(TopLeft, TopLeft), new(TopRight, TopRight), new(BottomRight, BottomRight), new(BottomLeft, BottomLeft)]);
}
