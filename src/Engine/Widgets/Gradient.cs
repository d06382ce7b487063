/*
 * Holds a fixed set of colors with a direction, and turns them into a Skia shader for an area of a
 * given size. Radial fills get a gradient shader on each call. Linear ones are drawn once into a
 * strip one pixel wide, which is then stretched to whatever size is asked for. The colors never
 * change after construction, so the strip stays valid as long as the gradient.
 */
using System.Numerics;
using SkiaSharp;
using Velkor.Engine.Drawing;

namespace Velkor.Engine.Widgets;

/// <summary>The fill of an area: a single color, or a gradient of several.</summary>
public sealed class Gradient
{
    const int Steps = 512;

    readonly Color[] _colors;
    readonly Direction _direction;
    SKImage? _strip;

    Gradient(Direction direction, ReadOnlySpan<Color> colors)
    {
        _direction = direction;
        _colors = colors.ToArray();
    }

    enum Direction
    {
        Down,
        Right,
        Radial,
    }

    /// <summary>
    /// Without any colors, both this and IsOpaque are true.
    /// </summary>
    public bool IsClear => Array.TrueForAll(_colors, color => color.A <= 0);

    public bool IsOpaque => Array.TrueForAll(_colors, color => color.A >= 1);

    /// <summary>The color, if there is only one.</summary>
    public Color? Single => _colors.Length == 1 ? _colors[0] : null;

    public static Gradient Down(params ReadOnlySpan<Color> colors) => new(Direction.Down, colors);

    public static Gradient Right(params ReadOnlySpan<Color> colors) => new(Direction.Right, colors);

    /// <summary>From the middle to the edges.</summary>
    public static Gradient Radial(params ReadOnlySpan<Color> colors) => new(Direction.Radial, colors);

    public static implicit operator Gradient(Color color) => new(Direction.Down, [color]);

    /// <summary>
    /// White returns the same instance and so keeps its strip; any other tint makes a gradient that
    /// draws its own.
    /// </summary>
    public static Gradient operator *(Gradient gradient, Color tint) =>
        tint == Color.White ? gradient : new(gradient._direction, [.. gradient._colors.Select(color => color * tint)]);

    internal SKShader CreateShader(Vector2 size)
    {
        if (_direction == Direction.Radial)
        {
            // Maps a circle of radius 1 around the origin to an ellipse that touches all four
            // edges. For 200 x 100, it is scaled by 100 and 50 and moved to (100, 50); the corners
            // beyond it get the last color.
            var shape = SKMatrix.CreateScaleTranslation(size.X / 2, size.Y / 2, size.X / 2, size.Y / 2);
            return SKShader.CreateRadialGradient(default, 1, Colors, null, SKShaderTileMode.Clamp, shape);
        }

        // Without a GPU, a cached strip of colors is ten times as fast as a gradient shader.
        _strip ??= DrawStrip();
        // Only the gradient's axis is scaled: a height of 256 gives 256 / 512 = 0.5. Across it,
        // clamping repeats the strip's single pixel.
        var stretch = _direction == Direction.Down ? SKMatrix.CreateScale(1, size.Y / Steps) : SKMatrix.CreateScale(size.X / Steps, 1);
        return _strip.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, SKSamplingOptions.Default, stretch);
    }

    SKColor[] Colors => Array.ConvertAll(_colors, color => (SKColor)color);

    SKImage DrawStrip()
    {
        var isUpright = _direction == Direction.Down;
        var end = isUpright ? new SKPoint(0, Steps) : new SKPoint(Steps, 0);
        using var bitmap = new SKBitmap(isUpright ? 1 : Steps, isUpright ? Steps : 1, IsOpaque);
        using var canvas = new SKCanvas(bitmap);
        using var shader = SKShader.CreateLinearGradient(default, end, Colors, null, SKShaderTileMode.Clamp);
        // Src replaces the bitmap's pixels instead of blending with them, so translucent colors
        // are stored as they are.
        using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.Src };
        canvas.DrawPaint(paint);
        return SKImage.FromBitmap(bitmap);
    }
}
