using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Layout;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Drawing;

/// <summary>Shows the nodes below its own only within its rectangle.</summary>
public sealed class Mask : Component
{
    // An edge may lie between two pixels: what is dimmed reaches further, or a bright line would remain.
    const float Beyond = 10;

    /// <summary>The rounding of the corners; half the height or more makes round ends.</summary>
    public float Radius { get; set => Change(ref field, value); }

    /// <summary>How far what is shown fades out towards each edge.</summary>
    internal Edges Fade { get; set => Change(ref field, value); }

    /// <summary>What else covers the edges; the fading ends there.</summary>
    internal Edges Covered { get; set => Change(ref field, value); }

    /// <summary>How far things may reach out of the rectangle, as shadows do: at the sides, and above and below.</summary>
    public Vector2 Margin { get; init; }

    internal override void Attach(Node node)
    {
        base.Attach(node);
        node.Mask = OnlyOne(node.Mask);
    }

    // Who draws what leaves it, or is sorted behind it, depends on it.
    protected override void OnEnabled() => Node.RedrawAll();

    protected override void OnDisabled() => Node.RedrawAll();

    internal void Begin(SKCanvas canvas, Vector2 size)
    {
        canvas.Save();
        if (Radius <= 0)
        {
            canvas.ClipRect(new(-Margin.X, -Margin.Y, size.X + Margin.X, size.Y + Margin.Y), antialias: true);
        }
        else
        {
            var radius = Math.Min(Radius, Math.Min(size.X, size.Y) / 2);
            using var shape = new SKRoundRect(new(0, 0, size.X, size.Y), radius);
            canvas.ClipRoundRect(shape, antialias: true);
        }

        if (Fade != default) canvas.SaveLayer();
    }

    internal void End(SKCanvas canvas, Vector2 size)
    {
        if (Fade != default)
        {
            var all = new SKRect(-Margin.X - Beyond, -Margin.Y - Beyond, size.X + Margin.X + Beyond, size.Y + Margin.Y + Beyond);
            var (left, top, right, bottom) = (Covered.Left, Covered.Top, size.X - Covered.Right, size.Y - Covered.Bottom);
            Dim(canvas, all with { Right = left + Fade.Left }, new(left, 0), new(left + Fade.Left, 0));
            Dim(canvas, all with { Left = right - Fade.Right }, new(right, 0), new(right - Fade.Right, 0));
            Dim(canvas, all with { Bottom = top + Fade.Top }, new(0, top), new(0, top + Fade.Top));
            Dim(canvas, all with { Top = bottom - Fade.Bottom }, new(0, bottom), new(0, bottom - Fade.Bottom));
            canvas.Restore();
        }

        canvas.Restore();
    }

    /// <summary>Takes all away at the edge, and nothing where the strip ends.</summary>
    static void Dim(SKCanvas canvas, SKRect strip, SKPoint edge, SKPoint inside)
    {
        if (edge == inside) return;
        using var shader = SKShader.CreateLinearGradient(edge, inside, [SKColors.Transparent, SKColors.Black], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.DstIn };
        canvas.DrawRect(strip, paint);
    }
}
