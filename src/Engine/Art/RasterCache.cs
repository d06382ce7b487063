using System.Runtime.InteropServices;
using SkiaSharp;
using Velkor.Engine.Drawing;

namespace Velkor.Engine.Art;

/// <summary>An LRU cache of a picture, rasterized at different sizes and with different tints.</summary>
sealed class RasterCache(Picture picture)
{
    // Entries are evicted only above both limits: enough for all places that show a picture at once, and for many tints of a small one.
    const int MinEntries = 8;
    const int MaxBytes = 1 << 20;

    const int BandHeight = 160;

    readonly List<Raster> _rasters = [];
    int _bytes;

    public bool AreOpaque => _rasters is [{ Image.AlphaType: SKAlphaType.Opaque }, ..];

    public SKImage Get(int width, int height, Color tint)
    {
        // In a tiny window, the picture may be smaller than a pixel.
        (width, height) = (Math.Max(1, width), Math.Max(1, height));
        for (var i = 0; i < _rasters.Count; i++)
        {
            var raster = _rasters[i];
            if (raster.Image.Width != width || raster.Image.Height != height || raster.Tint != tint) continue;
            _rasters.RemoveAt(i);
            _rasters.Add(raster);
            return raster.Image;
        }

        var image = Draw(width, height, tint);
        _rasters.Add(new(image, tint));
        _bytes += image.Info.BytesSize;
        while (_rasters.Count > MinEntries && _bytes > MaxBytes) RemoveOldest();
        return image;
    }

    void RemoveOldest()
    {
        _bytes -= _rasters[0].Image.Info.BytesSize;
        _rasters[0].Image.Dispose();
        _rasters.RemoveAt(0);
    }

    SKImage Draw(int width, int height, Color tint)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height));
        if (tint == Color.White) DrawPicture(bitmap);
        else DrawTinted(bitmap, Get(width, height, Color.White), tint);
        var alphaType = IsOpaque(bitmap) ? SKAlphaType.Opaque : SKAlphaType.Premul;
        return SKImage.FromPixelCopy(bitmap.Info.WithAlphaType(alphaType), bitmap.GetPixels());
    }

    // Rasterizing a full-screen picture on one thread would drop frames, so it is split into bands that are drawn in parallel.
    void DrawPicture(SKBitmap bitmap)
    {
        var drawing = picture.Drawing;
        var bands = (bitmap.Height + BandHeight - 1) / BandHeight;
        if (bands == 1) DrawBand(bitmap, drawing, 0);
        else Parallel.For(0, bands, band => DrawBand(bitmap, drawing, band * BandHeight));
    }

    static void DrawBand(SKBitmap bitmap, SKPicture drawing, int top)
    {
        var info = bitmap.Info.WithSize(bitmap.Width, Math.Min(BandHeight, bitmap.Height - top));
        using var surface = SKSurface.Create(info, bitmap.GetAddress(0, top), bitmap.RowBytes);
        var area = drawing.CullRect;
        surface.Canvas.Translate(0, -top);
        surface.Canvas.Scale(bitmap.Width / area.Width, bitmap.Height / area.Height);
        surface.Canvas.Translate(-area.Left, -area.Top);
        surface.Canvas.DrawPicture(drawing);
    }

    static void DrawTinted(SKBitmap bitmap, SKImage image, Color tint)
    {
        using var canvas = new SKCanvas(bitmap);
        using var filter = SKColorFilter.CreateBlendMode(tint, SKBlendMode.Modulate);
        using var paint = new SKPaint { ColorFilter = filter };
        canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default, paint);
    }

    // Without a GPU, Skia draws images several times faster when they are marked as opaque.
    static bool IsOpaque(SKBitmap bitmap) =>
        !MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan()).ContainsAnyInRange(0u, 0xFEFF_FFFF);

    readonly record struct Raster(SKImage Image, Color Tint);
}
