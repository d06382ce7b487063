using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Drawing;

namespace Velkor.Zentrix.Ads.Local;

/// <summary>Rays from the middle to beyond the edges. As plain shapes they can turn all the time even without a GPU.</summary>
sealed class SunRays : Graphic
{
    const int Count = 14;

    static readonly SKPaint Paint = new() { IsAntialias = true };

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        var (middle, reach) = (size / 2, size.Length());
        using var rays = new SKPathBuilder();
        for (var i = 0; i < Count; i++)
        {
            rays.MoveTo(middle.X, middle.Y);
            LineTo(i);
            LineTo(i + 0.5f);
            rays.Close();
        }
        using var path = rays.Detach();
        Paint.Color = Color;
        canvas.DrawPath(path, Paint);

        void LineTo(float ray)
        {
            var (sin, cos) = MathF.SinCos(ray * MathF.Tau / Count);
            rays.LineTo(middle.X + cos * reach, middle.Y + sin * reach);
        }
    }
}
