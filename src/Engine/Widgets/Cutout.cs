using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Drawing;
using Velkor.Engine.Input;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Widgets;

/// <summary>
/// Covers its rectangle with its color, except for holes over the target nodes. The holes are rounded like the panels of their targets.
/// </summary>
public class Cutout : Graphic
{
    readonly SKPaint _paint = new() { IsAntialias = true };
    readonly SKRoundRect _hole = new();
    List<SKRect> _drawn = [];

    /// <summary>The nodes that stay visible, each through its own hole; evaluated again in every frame.</summary>
    public IEnumerable<Node> Targets { get; set => Change(ref field, value); } = [];

    /// <summary>The corner radius of the holes for targets without a panel.</summary>
    public float Radius { get; set; } = 40;

    /// <summary>The space between a target and the edge of its hole.</summary>
    public float Margin { get; set; }

    /// <summary>Lets presses through the holes.</summary>
    public bool LetsPressesThrough { get; set; }

    IEnumerable<Node> LiveTargets => Targets.Where(target => target.IsAlive);

    internal override Color OverlayColor => Color;

    protected internal override void Draw(SKCanvas canvas, Vector2 size)
    {
        _drawn = FindHoles();
        _paint.Color = Color;
        canvas.Save();
        foreach (var (target, hole) in LiveTargets.Zip(_drawn))
        {
            var corners = target.Get<Panel>()?.Style.Radius ?? Radius;
            corners.Within(new(hole.Width, hole.Height)).ApplyTo(_hole, hole);
            canvas.ClipRoundRect(_hole, SKClipOperation.Difference, antialias: true);
        }

        canvas.DrawRect(0, 0, size.X, size.Y, _paint);
        canvas.Restore();
    }

    protected override void OnCreated() =>
        Node.Add(new PointerArea { Excludes = point => LetsPressesThrough && LiveTargets.Any(target => HoleOf(target).Contains(point)) });

    // The holes follow their targets, and stay in place when this node itself moves.
    protected override void OnLateUpdate()
    {
        if (!_drawn.SequenceEqual(FindHoles())) Redraw();
    }

    protected override void OnDestroyed()
    {
        _paint.Dispose();
        _hole.Dispose();
    }

    List<SKRect> FindHoles() => [.. LiveTargets.Select(target => ToNode(HoleOf(target)))];

    /// <summary>In screen coordinates.</summary>
    Rect HoleOf(Node target) => target.ScreenRect.Grow(Margin);

    SKRect ToNode(Rect hole)
    {
        var corner = new Vector2(Node.Rect.Left, Node.Rect.Top);
        var from = Node.ScreenToLocal(new(hole.Left, hole.Top)) - corner;
        var to = Node.ScreenToLocal(new(hole.Right, hole.Bottom)) - corner;
        return new(from.X, -from.Y, to.X, -to.Y);
    }
}
