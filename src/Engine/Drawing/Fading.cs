using SkiaSharp;

namespace Velkor.Engine.Drawing;

/// <summary>The paint that draws a ready picture more or less see-through.</summary>
static class Fading
{
    static readonly SKPaint Paint = new();

    /// <summary>None for a picture that is drawn as it is, which is faster. It is good until the next call.</summary>
    public static SKPaint? With(float alpha)
    {
        if (alpha >= 1) return null;
        Paint.Color = SKColors.White.WithAlpha((byte)(Math.Max(0, alpha) * 255));
        return Paint;
    }
}
