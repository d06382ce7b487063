using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Art;
using Velkor.Engine.Drawing;

namespace Velkor.Zentrix.Look;

/// <summary>
/// Rotating rays. Only their edges rotate, over a still picture. Without a GPU, this takes a fifth of the time of rotating the picture.
/// </summary>
public sealed class SunRays : Graphic
{
    static readonly SKPaint Paint = new() { IsAntialias = true };

    float _angle;

    public int Count { get; init; } = 12;

    /// <summary>The picture that is visible through the rays; null for a plain color.</summary>
    public Picture? Light { get; init; }

    /// <summary>A glow behind the rays.</summary>
    public Picture? Halo { get; init; }

    /// <summary>Counter-clockwise if positive.</summary>
    public float DegreesPerSecond { get; set; }

    public static SunRays Golden(float degreesPerSecond) =>
        new() { Light = Pictures.Find("Brand/rays"), Halo = Pictures.Find("Brand/halo"), DegreesPerSecond = degreesPerSecond };

    protected override void OnUpdate()
    {
        if (DegreesPerSecond == 0 || App.Clock.IsIdle) return;
        _angle = (_angle + App.Clock.UnscaledDeltaTime * DegreesPerSecond) % 360;
        if (App.Clock.IsDecorationFrame) Redraw();
    }

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        // Drawing is faster when aligned to whole pixels, and the rays are too soft for the difference to show.
        canvas.Scale(1 / PixelScale);
        var matrix = canvas.TotalMatrix;
        canvas.SetMatrix(matrix with { TransX = MathF.Round(matrix.TransX), TransY = MathF.Round(matrix.TransY) });
        var pixels = (int)(size.X * PixelScale);
        Paint.Color = Color;
        if (Halo is not null) canvas.DrawImage(Halo.At(pixels, pixels), 0, 0, SKSamplingOptions.Default, Paint);
        using var light = Light?.At(pixels, pixels).ToShader();
        Paint.Shader = light;
        // One arc at a time: a GPU can draw arcs, but a path with all rays would be rasterized on the CPU.
        var width = 180f / Count;
        for (var i = 0; i < Count; i++) canvas.DrawArc(new(0, 0, pixels, pixels), 2 * i * width - _angle, width, useCenter: true, Paint);
        Paint.Shader = null;
    }
}
