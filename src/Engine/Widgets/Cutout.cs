using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Drawing;
using Velkor.Engine.Input;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Widgets;

/// <summary>Covers its rectangle with its colour, but for a rounded hole around another node.</summary>
public class Cutout : Graphic
{
    readonly SKPaint _paint = new() { IsAntialias = true };
    Rect _shown;

    /// <summary>What is seen through the hole; without it there is none.</summary>
    public Node? Target
    {
        get;
        set
        {
            field = value;
            Redraw();
        }
    }

    public float Radius { get; set; } = 40;

    /// <summary>The room between the target and the edge of the hole.</summary>
    public float Margin { get; set; } = 16;

    /// <summary>Lets presses through the hole, and nowhere else.</summary>
    public bool IsOpen { get; set; }

    /// <summary>On the screen; empty without a target.</summary>
    Rect Hole
    {
        get
        {
            if (Target is not { IsAlive: true } target) return default;
            var rect = target.ScreenRect;
            return new(rect.X - Margin, rect.Y - Margin, rect.Width + 2 * Margin, rect.Height + 2 * Margin);
        }
    }

    protected internal override void Draw(SKCanvas canvas, Vector2 size)
    {
        _shown = Hole;
        _paint.Color = Color;
        using var all = new SKRoundRect(new(0, 0, size.X, size.Y), 0);
        using var hole = new SKRoundRect(HoleInNode(size), Radius);
        if (_shown.Width > 0) canvas.DrawRoundRectDifference(all, hole, _paint);
        else canvas.DrawRoundRect(all, _paint);
    }

    protected override void OnCreated() =>
        Node.Add(new PointerArea { Spares = point => IsOpen && Hole.Contains(point) });

    // The target may move, and the hole goes with it.
    protected override void OnLateUpdate()
    {
        if (_shown != Hole) Redraw();
    }

    protected override void OnDestroyed() => _paint.Dispose();

    SKRect HoleInNode(Vector2 size)
    {
        var corner = new Vector2(Node.Rect.Left, Node.Rect.Top);
        var from = Node.ScreenToLocal(new(_shown.Left, _shown.Top)) - corner;
        var to = Node.ScreenToLocal(new(_shown.Right, _shown.Bottom)) - corner;
        return SKRect.Intersect(new(from.X, -from.Y, to.X, -to.Y), new(0, 0, size.X, size.Y));
    }
}
