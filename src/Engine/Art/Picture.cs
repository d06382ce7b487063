using System.Collections.Concurrent;
using System.Numerics;
using System.Reflection;
using QRCoder;
using SkiaSharp;
using Velkor.Engine.Drawing;

namespace Velkor.Engine.Art;

/// <summary>A vector drawing, created lazily and sharp at any size.</summary>
public sealed class Picture
{
    static readonly ConcurrentDictionary<Resource, Picture> Resources = new();

    readonly Lazy<SKPicture> _drawing;
    readonly RasterCache _rasters;
    readonly Lazy<SKRect> _content;

    Picture(Func<SKPicture> make)
    {
        _drawing = new(make);
        _rasters = new(this);
        _content = new(FindContent);
    }

    /// <summary>In the drawing's own units.</summary>
    public Vector2 Size => new(Drawing.CullRect.Width, Drawing.CullRect.Height);

    /// <summary>The bounds of the non-empty part, relative to the upper left corner.</summary>
    internal SKRect Content => _content.Value;

    /// <summary>Whether it hides everything behind it; false until the picture has been rasterized.</summary>
    internal bool IsOpaque => _rasters.AreOpaque;

    public SKPicture Drawing => _drawing.Value;

    /// <summary>Returns an embedded drawing by the path of its source file in the project, such as "Art/Icons/star.svg".</summary>
    public static Picture FromResource(Assembly assembly, string path) => Resources.GetOrAdd(new(assembly, path), static resource =>
    {
        var (assembly, path) = resource;
        var name = $"{assembly.GetName().Name}.{path.Replace('/', '.')}";
        if (assembly.GetManifestResourceInfo(name) is null) throw new FileNotFoundException($"{assembly.GetName().Name} has no {path}");
        return new Picture(() =>
        {
            using var stream = assembly.GetManifestResourceStream(name)!;
            return SKPicture.Deserialize(stream);
        });
    });

    /// <summary>Creates a picture from drawing code, with its size in units of its own.</summary>
    public static Picture Draw(int width, int height, Action<SKCanvas> draw) => new(() => Record(width, height, draw));

    /// <summary>Encodes a text as a QR code, black on white.</summary>
    public static Picture QrCode(string text) => new(() =>
    {
        using var code = QRCodeGenerator.GenerateQrCode(text, QRCodeGenerator.ECCLevel.M);
        return DrawModules(code.ModuleMatrix);
    });

    /// <summary>Returns the picture rasterized at this size in pixels, from a cache. The tint multiplies its colors.</summary>
    public SKImage At(int width, int height, Color tint) => _rasters.Get(width, height, tint);

    public SKImage At(int width, int height) => At(width, height, Color.White);

    /// <summary>A square RGBA bitmap with one byte per channel, as desktops expect icons.</summary>
    internal SKBitmap CopyPixels(int size)
    {
        var pixels = new SKBitmap(size, size, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        At(size, size).ReadPixels(pixels.PeekPixels());
        return pixels;
    }

    // A picture recorded with an R-tree reports its tight bounds as CullRect.
    SKRect FindContent()
    {
        var area = Drawing.CullRect;
        using var recorder = new SKPictureRecorder();
        Drawing.Playback(recorder.BeginRecording(area, useRTree: true));
        using var picture = recorder.EndRecording();
        var content = picture.CullRect;
        content.Offset(-area.Left, -area.Top);
        return content;
    }

    static SKPicture DrawModules(List<System.Collections.BitArray> rows) => Record(rows.Count, rows.Count, canvas =>
    {
        using var black = new SKPaint { Color = SKColors.Black };
        canvas.Clear(SKColors.White);
        for (var y = 0; y < rows.Count; y++)
            for (var x = 0; x < rows.Count; x++)
                if (rows[y][x]) canvas.DrawRect(x, y, 1, 1, black);
    });

    static SKPicture Record(int width, int height, Action<SKCanvas> draw)
    {
        using var recorder = new SKPictureRecorder();
        draw(recorder.BeginRecording(new SKRect(0, 0, width, height)));
        return recorder.EndRecording();
    }

    sealed record Resource(Assembly Assembly, string Path);
}
