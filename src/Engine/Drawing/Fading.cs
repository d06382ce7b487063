using SkiaSharp;

namespace Velkor.Engine.Drawing;

/// <summary>The paint that draws a ready picture more or less see-through.</summary>
static class Fading
{
    static readonly SKPaint Paint = new();
    static readonly SKPaint ColorlessPaint = new() { BlendMode = SKBlendMode.Luminosity };

    /// <summary>None for a picture that is drawn as it is, which is faster. It is good until the next call.</summary>
    public static SKPaint? With(float alpha, bool isColorless = false)
    {
        if (alpha >= 1 && !isColorless) return null;
        var paint = isColorless ? ColorlessPaint : Paint;
        paint.Color = SKColors.White.WithAlpha((byte)(Math.Clamp(alpha, 0, 1) * 255));
        return paint;
    }
}
