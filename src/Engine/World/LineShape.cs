using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Drawing;

namespace Velkor.Engine.World;

/// <summary>A line through points, with round ends and corners.</summary>
public sealed class LineShape : Graphic
{
    readonly Ribbon _ribbon = new();

    /// <summary>Relative to the node's pivot, y up.</summary>
    public IReadOnlyList<Vector2> Points { get; set => Change(ref field, value); } = [];

    public float Width { get; set => Change(ref field, value); } = 1;

    protected internal override void Draw(SKCanvas canvas, Vector2 size)
    {
        canvas.Translate(Node.Pivot.X * size.X, (1 - Node.Pivot.Y) * size.Y);
        _ribbon.Begin(1 / PixelScale);
        foreach (var point in Points) _ribbon.Add(point, Width / 2, Color);
        _ribbon.Draw(canvas);
    }
}
