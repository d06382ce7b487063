using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Art;
using Velkor.Engine.Drawing;

namespace Velkor.Zentrix.Look;

/// <summary>
/// Rays that turn about the middle of their node. Only their edges move, over light that lies still: without a graphics
/// card that takes a fifth of the time of turning a picture.
/// </summary>
public sealed class SunRays : Graphic
{
    static readonly SKPaint Paint = new() { IsAntialias = true };

    float _turn;

    public int Count { get; init; } = 12;

    /// <summary>What is seen through the rays; without it they have nothing but their colour.</summary>
    public Picture? Light { get; init; }

    /// <summary>What shines behind them.</summary>
    public Picture? Halo { get; init; }

    /// <summary>Counter-clockwise.</summary>
    public float DegreesPerSecond { get; set; }

    public static SunRays Golden(float degreesPerSecond) =>
        new() { Light = Pictures.Find("Brand/rays"), Halo = Pictures.Find("Brand/halo"), DegreesPerSecond = degreesPerSecond };

    protected override void OnUpdate()
    {
        if (DegreesPerSecond == 0 || App.Clock.RestsDecoration) return;
        _turn = (_turn + App.Clock.UnscaledDeltaTime * DegreesPerSecond) % 360;
        if (App.Clock.MovesDecoration) Redraw();
    }

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        // Soft as they are, nobody sees that they lie on whole pixels, which are drawn faster.
        canvas.Scale(1 / PixelScale);
        var place = canvas.TotalMatrix;
        canvas.SetMatrix(place with { TransX = MathF.Round(place.TransX), TransY = MathF.Round(place.TransY) });
        var pixels = (int)(size.X * PixelScale);
        Paint.Color = Color;
        if (Halo is not null) canvas.DrawImage(Halo.At(pixels, pixels), 0, 0, SKSamplingOptions.Default, Paint);
        using var light = Light?.At(pixels, pixels).ToShader();
        Paint.Shader = light;
        // One after the other: a graphics card can draw a slice of a circle, but gets a star as a picture that the processor painted.
        var width = 180f / Count;
        for (var i = 0; i < Count; i++) canvas.DrawArc(new(0, 0, pixels, pixels), 2 * i * width - _turn, width, useCenter: true, Paint);
        Paint.Shader = null;
    }
}
