using SkiaSharp;

namespace Velkor.Engine.Drawing;

/// <summary>Provides the paint for drawing a recording or an image with an alpha.</summary>
static class AlphaPaint
{
    static readonly SKPaint Paint = new();
    static readonly SKPaint ColorlessPaint = new() { BlendMode = SKBlendMode.Luminosity };

    /// <summary>Returns null when no paint is needed, which is faster. The paint is shared: use it before the next call.</summary>
    public static SKPaint? Get(float alpha, bool isColorless = false)
    {
        if (alpha >= 1 && !isColorless) return null;
        var paint = isColorless ? ColorlessPaint : Paint;
        paint.Color = SKColors.White.WithAlpha((byte)(Math.Clamp(alpha, 0, 1) * 255));
        return paint;
    }
}
