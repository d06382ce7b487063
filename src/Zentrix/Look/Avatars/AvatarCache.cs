using Velkor.Engine.Art;

namespace Velkor.Zentrix.Look.Avatars;

/// <summary>Loads avatars by URL from the disk cache or the program's resources, and caches them in memory.</summary>
public sealed class AvatarCache(BuiltInAvatars builtIn) : BaseDisposable
{
    readonly Dictionary<string, Picture> _loaded = [];
    readonly Dictionary<string, Task<Picture>> _loading = [];
    readonly AvatarDiskCache _files = new();

    /// <summary>The URLs of the avatars that are free for all players.</summary>
    public IReadOnlyList<string> Free => builtIn.Free;

    /// <summary>Completes when all avatars loaded so far are in the disk cache.</summary>
    internal Task Saving { get; private set; } = Task.CompletedTask;

    /// <summary>Returns null for an empty URL. Throws if there is no picture at the URL.</summary>
    public async Task<Picture?> FindAsync(string? url)
    {
        if (string.IsNullOrEmpty(url)) return null;
        if (_loaded.TryGetValue(url, out var loaded)) return loaded;
        if (!_loading.TryGetValue(url, out var loading)) _loading[url] = loading = LoadAsync(url);
        return await loading;
    }

    /// <summary>Waits for the file that is being written. The remaining avatars are saved when they are loaded again.</summary>
    protected override void OnDispose() => Saving.Wait();

    async Task<Picture> LoadAsync(string url)
    {
        try
        {
            var picture = _loaded[url] = await WhileAlive(Task.Run(() => Find(url)));
            // One file at a time, otherwise a page of new avatars would occupy all cores.
            Saving = Saving.ContinueWith(_ =>
            {
                if (!IsDisposed) _files.Save(url, picture);
            });
            return picture;
        }
        finally
        {
            _loading.Remove(url);
        }
    }

    Picture Find(string url)
    {
        if (_files.TryRead(url, out var cached)) return cached;
        return builtIn.Images.TryGetValue(url, out var picture) ? picture : throw new KeyNotFoundException("Sprite not found");
    }
}
