using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Layout;
using Velkor.Engine.Nodes;

namespace Velkor.Engine.Drawing;

/// <summary>Clips the children of its node to the node's rectangle.</summary>
public sealed class Mask : Component
{
    // The edge may lie between two pixels, so the fade extends past it; otherwise a bright line would remain.
    const float FadeOverlap = 10;

    /// <summary>The corner radius; half the height or more makes round ends.</summary>
    public float Radius { get; set => Change(ref field, value); }

    /// <summary>The width of the fade-out at each edge.</summary>
    internal Edges Fade { get; set => Change(ref field, value); }

    /// <summary>Insets covered by other elements; the content is fully faded out there.</summary>
    internal Edges Covered { get; set => Change(ref field, value); }

    /// <summary>How far content such as shadows may extend beyond the rectangle: horizontally and vertically.</summary>
    public Vector2 Margin { get; init; }

    internal override void Attach(Node node)
    {
        base.Attach(node);
        node.Mask = OnlyOne(node.Mask);
    }

    // Which nodes are drawn outside the mask, or sorted inside it, depends on whether it is enabled.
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
            var all = new SKRect(-Margin.X - FadeOverlap, -Margin.Y - FadeOverlap, size.X + Margin.X + FadeOverlap, size.Y + Margin.Y + FadeOverlap);
            var (left, top, right, bottom) = (Covered.Left, Covered.Top, size.X - Covered.Right, size.Y - Covered.Bottom);
            FadeOut(canvas, all with { Right = left + Fade.Left }, new(left, 0), new(left + Fade.Left, 0));
            FadeOut(canvas, all with { Left = right - Fade.Right }, new(right, 0), new(right - Fade.Right, 0));
            FadeOut(canvas, all with { Bottom = top + Fade.Top }, new(0, top), new(0, top + Fade.Top));
            FadeOut(canvas, all with { Top = bottom - Fade.Bottom }, new(0, bottom), new(0, bottom - Fade.Bottom));
            canvas.Restore();
        }

        canvas.Restore();
    }

    /// <summary>Erases everything at the edge and nothing at the inner end of the strip.</summary>
    static void FadeOut(SKCanvas canvas, SKRect strip, SKPoint edge, SKPoint inside)
    {
        if (edge == inside) return;
        using var shader = SKShader.CreateLinearGradient(edge, inside, [SKColors.Transparent, SKColors.Black], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.DstIn };
        canvas.DrawRect(strip, paint);
    }
}
