using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Drawing;

/// <summary>Shows the nodes below its own only within its rectangle.</summary>
public sealed class Mask : Component
{
    float _radius;

    /// <summary>The rounding of the corners; half the height or more makes round ends.</summary>
    public float Radius
    {
        get => _radius;
        set
        {
            _radius = value;
            Redraw();
        }
    }

    internal override void Attach(Node node)
    {
        base.Attach(node);
        node.Mask = OnlyOne(node.Mask);
    }

    // Who draws what leaves it, or is sorted behind it, depends on it.
    protected override void OnEnabled() => Node.RedrawAll();

    protected override void OnDisabled() => Node.RedrawAll();

    internal void Clip(SKCanvas canvas, Vector2 size)
    {
        if (_radius <= 0)
        {
            canvas.ClipRect(new(0, 0, size.X, size.Y), antialias: true);
            return;
        }

        var radius = Math.Min(_radius, Math.Min(size.X, size.Y) / 2);
        using var shape = new SKRoundRect(new(0, 0, size.X, size.Y), radius);
        canvas.ClipRoundRect(shape, antialias: true);
    }
}
