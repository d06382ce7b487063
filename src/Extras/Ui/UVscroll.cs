using System.Numerics;
using SkiaSharp;
using Velkor.Engine;
using Velkor.Engine.Art;
using Velkor.Engine.Drawing;

namespace Velkor.Extras.Ui;

/// <summary>Fills its node with a repeated picture that scrolls endlessly.</summary>
public sealed class UVscroll : Graphic
{
    readonly SKPaint _paint = new();
    float _preparedScale;

    public required Picture Texture { get; init; }

    /// <summary>In pictures per second. The picture moves in the opposite direction.</summary>
    public float ScrollSpeedX { get; init; } = 0.5f;

    /// <summary>In pictures per second. The picture moves in the opposite direction.</summary>
    public float ScrollSpeedY { get; init; } = 0.5f;

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        if (_preparedScale != PixelScale) Prepare();
        _paint.Color = Color;
        var tile = Texture.Size;
        canvas.Save();
        canvas.ClipRect(new(0, 0, size.X, size.Y));
        canvas.Translate(-Offset(ScrollSpeedX) * tile.X, -Offset(-ScrollSpeedY) * tile.Y);
        canvas.DrawRect(0, 0, size.X + tile.X, size.Y + tile.Y, _paint);
        canvas.Restore();
    }

    protected override void OnUpdate() => Redraw();

    protected override void OnDestroyed() => _paint.Dispose();

    /// <summary>The current offset, as a fraction of the picture from 0 to 1.</summary>
    static float Offset(float speed)
    {
        var distance = App.Clock.Time * speed;
        return (float)(distance - Math.Floor(distance));
    }

    void Prepare()
    {
        _preparedScale = PixelScale;
        var pixels = Texture.Size * PixelScale;
        var image = Texture.At((int)MathF.Ceiling(pixels.X), (int)MathF.Ceiling(pixels.Y));
        var scale = SKMatrix.CreateScale(Texture.Size.X / image.Width, Texture.Size.Y / image.Height);
        _paint.Shader?.Dispose();
        _paint.Shader = image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, new(SKFilterMode.Linear), scale);
    }
}
