using System.Numerics;
using SkiaSharp;
using Velkor.Engine;
using Velkor.Engine.Art;
using Velkor.Engine.Drawing;

namespace Velkor.Framework.Unused.Ui;

/// <summary>Covers its node with a repeated picture that never stops moving.</summary>
public sealed class UVscroll : Graphic
{
    readonly SKPaint _paint = new();
    float _paintedFor;

    public required Picture Texture { get; init; }

    /// <summary>In pictures per second; the picture itself moves the other way.</summary>
    public float ScrollSpeedX { get; init; } = 0.5f;

    /// <summary>In pictures per second; the picture itself moves the other way.</summary>
    public float ScrollSpeedY { get; init; } = 0.5f;

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        if (_paintedFor != PixelScale) Prepare();
        _paint.Color = Color;
        var tile = Texture.Size;
        canvas.Save();
        canvas.ClipRect(new(0, 0, size.X, size.Y));
        canvas.Translate(-Part(ScrollSpeedX) * tile.X, -Part(-ScrollSpeedY) * tile.Y);
        canvas.DrawRect(0, 0, size.X + tile.X, size.Y + tile.Y, _paint);
        canvas.Restore();
    }

    protected override void OnUpdate() => Redraw();

    protected override void OnDestroyed() => _paint.Dispose();

    /// <summary>Where within a picture the movement is now, from 0 to 1.</summary>
    static float Part(float speed)
    {
        var way = App.Clock.Time * speed;
        return (float)(way - Math.Floor(way));
    }

    void Prepare()
    {
        _paintedFor = PixelScale;
        var pixels = Texture.Size * PixelScale;
        var image = Texture.At((int)MathF.Ceiling(pixels.X), (int)MathF.Ceiling(pixels.Y));
        var scale = SKMatrix.CreateScale(Texture.Size.X / image.Width, Texture.Size.Y / image.Height);
        _paint.Shader?.Dispose();
        _paint.Shader = image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, new(SKFilterMode.Linear), scale);
    }
}
