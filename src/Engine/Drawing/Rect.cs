using System.Numerics;

namespace Velkor.Engine.Drawing;

/// <summary>A rectangle whose y axis points up: (X, Y) is its lower left corner.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public float Left => X;
    public float Right => X + Width;
    public float Bottom => Y;
    public float Top => Y + Height;
    public Vector2 Position => new(X, Y);
    public Vector2 Size => new(Width, Height);
    public Vector2 Center => new(X + Width / 2, Y + Height / 2);

    public static Rect Around(Vector2 center, Vector2 size) =>
        new(center.X - size.X / 2, center.Y - size.Y / 2, size.X, size.Y);

    /// <summary>The smallest one that holds both.</summary>
    public static Rect Around(Rect a, Rect b)
    {
        var (low, high) = (Vector2.Min(a.Position, b.Position), Vector2.Max(new(a.Right, a.Top), new(b.Right, b.Top)));
        return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    /// <summary>Reaches so much further to all sides.</summary>
    public Rect Grow(float margin) => new(X - margin, Y - margin, Width + 2 * margin, Height + 2 * margin);

    public bool Contains(Vector2 point) =>
        point.X >= X && point.X < Right && point.Y >= Y && point.Y < Top;
}
