using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Drawing;

namespace Velkor.Engine.World;

/// <summary>A line through points, with round ends and corners.</summary>
public sealed class LineShape : Graphic
{
    readonly Ribbon _ribbon = new();

    /// <summary>As seen from the node's pivot, y up.</summary>
    public IReadOnlyList<Vector2> Points { get; set => Change(ref field, value); } = [];

    public float Width { get; set => Change(ref field, value); } = 1;

    /// <summary>They flow into each other from the first point to the last.</summary>
    public Color[] Colors { get; set => Change(ref field, value); } = [Color.White];

    protected internal override void Draw(SKCanvas canvas, Vector2 size)
    {
        canvas.Translate(Node.Pivot.X * size.X, (1 - Node.Pivot.Y) * size.Y);
        var (length, way) = (Length(), 0f);
        _ribbon.Begin(1 / PixelScale);
        for (var i = 0; i < Points.Count; i++)
        {
            if (i > 0) way += Vector2.Distance(Points[i - 1], Points[i]);
            _ribbon.Add(Points[i], Width / 2, Colors.At(way / length) * Color);
        }

        _ribbon.Draw(canvas);
    }

    float Length()
    {
        var length = 0f;
        for (var i = 1; i < Points.Count; i++) length += Vector2.Distance(Points[i - 1], Points[i]);
        return length;
    }
}
