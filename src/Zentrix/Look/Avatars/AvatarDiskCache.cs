using System.Diagnostics.CodeAnalysis;
using SkiaSharp;
using Velkor.Engine.Art;
using Velkor.Engine.Storage;

namespace Velkor.Zentrix.Look.Avatars;

/// <summary>
/// A disk cache for avatars, as PNG files. Its methods can be called on any thread, but they block, so keep them off the main thread.
/// </summary>
public sealed class AvatarDiskCache
{
    // The longer side in pixels: large enough to be sharp everywhere, small enough to load quickly.
    const float LongerSide = 384;

    static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    // Starts with a Cyrillic с, as in players' existing folders.
    readonly string _folder = Path.Combine(App.Storage.DataFolder, "\u0441ache", "images", "avatars");

    public bool TryRead(string url, [NotNullWhen(true)] out Picture? picture)
    {
        picture = null;
        var file = FileOf(url);
        if (!File.Exists(file)) return false;
        try
        {
            picture = Decode(file);
            if (picture is null) File.Delete(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error);
        }
        return picture is not null;
    }

    public void Save(string url, Picture picture)
    {
        var file = FileOf(url);
        if (file is null || File.Exists(file)) return;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            AtomicFile.Write(file, Encode(picture));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error);
        }
    }

    /// <summary>Returns null if the URL would lead out of the cache folder (path traversal).</summary>
    string? FileOf(string url)
    {
        var file = Path.GetFullPath(_folder + new Uri(url).LocalPath + ".png");
        return file.StartsWith(_folder + Path.DirectorySeparatorChar, StringComparison.Ordinal) ? file : null;
    }

    /// <summary>Returns null if the file is incomplete or damaged.</summary>
    static Picture? Decode(string file)
    {
        using var codec = SKCodec.Create(file);
        if (codec is null) return null;
        var pixels = new SKBitmap(codec.Info.Width, codec.Info.Height);
        if (codec.GetPixels(pixels.Info, pixels.GetPixels()) != SKCodecResult.Success) return null;
        pixels.SetImmutable();
        var photo = SKImage.FromBitmap(pixels);
        return Picture.Draw(photo.Width, photo.Height, canvas => canvas.DrawImage(photo, 0, 0, Smooth));
    }

    static byte[] Encode(Picture picture)
    {
        var scale = LongerSide / Math.Max(picture.Size.X, picture.Size.Y);
        using var bitmap = new SKBitmap((int)(picture.Size.X * scale), (int)(picture.Size.Y * scale));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        canvas.Scale(scale);
        canvas.DrawPicture(picture.Drawing);
        using var png = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }
}
