using SkiaSharp;
using Velkor.Engine.Art;

namespace Velkor.Engine.Platform;

/// <summary>Fills the letterbox area beside the screen with the background picture, mirrored and darkened.</summary>
sealed class Letterbox(Picture picture) : IDisposable
{
    static readonly SKColor Dim = new(11, 8, 32, 110);

    SKImage? _image;
    SKRectI _area;

    public void Draw(SKCanvas canvas, Viewport view)
    {
        if (view.Area.Size == view.Window) return;
        if (_image is null || _image.Info.Size != view.Window || _area != view.Area) Prepare(view);
        canvas.DrawImage(_image, 0, 0, SKSamplingOptions.Default);
    }

    public void Dispose() => _image?.Dispose();

    // Cached per window size, because it is shown in every frame.
    void Prepare(Viewport view)
    {
        _image?.Dispose();
        _area = view.Area;
        using var bitmap = new SKBitmap(new SKImageInfo(view.Window.Width, view.Window.Height, SKImageInfo.PlatformColorType, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(bitmap);
        using var mirrored = picture.At(_area.Width, _area.Height).ToShader(
            SKShaderTileMode.Mirror, SKShaderTileMode.Mirror, SKMatrix.CreateTranslation(_area.Left, _area.Top));
        using var paint = new SKPaint { Shader = mirrored };
        canvas.DrawPaint(paint);
        canvas.DrawColor(Dim, SKBlendMode.SrcOver);
        _image = SKImage.FromBitmap(bitmap);
    }
}
