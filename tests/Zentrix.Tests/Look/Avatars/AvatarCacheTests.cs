using SkiaSharp;
using Velkor.Engine;
using Velkor.Engine.Art;
using Velkor.Zentrix.Look.Avatars;

namespace Zentrix.Tests.Look.Avatars;

public sealed class AvatarCacheTests : IDisposable
{
    const string Url = "https://art.zentrix.game/avatars/7.png";

    readonly DirectoryInfo _data = Directory.CreateTempSubdirectory("zentrix-");

    [Fact]
    public void Avatars_are_read_from_the_disk_cache_unless_the_file_is_damaged()
    {
        Assert.Equal(SKColors.Red, Show(SKColors.Red));
        Assert.Equal(SKColors.Red, Show(SKColors.Blue));

        var file = Files().Single();
        Assert.EndsWith("\u0441ache/images/avatars/avatars/7.png.png", file);
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..200]);
        Assert.Equal(SKColors.Blue, Show(SKColors.Blue));
        Assert.Equal(SKColors.Blue, Show(SKColors.Green));
    }

    [Fact]
    public void Avatar_URLs_cant_escape_the_cache_folder()
    {
        using var game = new Headless(_data.FullName);
        var cache = new AvatarDiskCache();

        cache.Save("https://art.zentrix.game/..%2F..%2F..%2F..%2Fpreferences", Plain(SKColors.Red));

        Assert.Empty(Files());
        Assert.False(cache.TryRead("https://art.zentrix.game/..%2F..%2F..%2F..%2Fpreferences", out _));
    }

    /// <summary>Starts the program, requests the avatar, and waits until it is saved on disk.</summary>
    SKColor Show(SKColor builtIn)
    {
        using var game = new Headless(_data.FullName);
        using var cache = new AvatarCache(new() { Images = new Dictionary<string, Picture> { [Url] = Plain(builtIn) } });
        var picture = cache.FindAsync(Url);
        while (!picture.IsCompleted) game.Frame();
        Assert.True(cache.Saving.Wait(TimeSpan.FromSeconds(30)));
        using var pixels = SKBitmap.FromImage(picture.Result!.At(10, 10));
        return pixels.GetPixel(5, 9);
    }

    static Picture Plain(SKColor color) => Picture.Draw(100, 100, canvas => canvas.Clear(color));

    string[] Files() => Directory.GetFiles(_data.FullName, "*", SearchOption.AllDirectories);

    public void Dispose() => _data.Delete(recursive: true);
}
