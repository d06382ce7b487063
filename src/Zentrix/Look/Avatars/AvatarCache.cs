using Velkor.Engine.Art;

namespace Velkor.Zentrix.Look.Avatars;

/// <summary>Loads avatars by URL and caches them in memory. They come from the disk cache, or are built in.</summary>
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
    public async Task<Picture?> FindAsync(string? address)
    {
        if (string.IsNullOrEmpty(address)) return null;
        if (_loaded.TryGetValue(address, out var loaded)) return loaded;
        if (!_loading.TryGetValue(address, out var loading)) _loading[address] = loading = LoadAsync(address);
        return await loading;
    }

    /// <summary>Waits for the file that is being written; the others are written in a later run.</summary>
    protected override void OnDispose() => Saving.Wait();

    async Task<Picture> LoadAsync(string address)
    {
        try
        {
            var picture = _loaded[address] = await WhileAlive(Task.Run(() => Find(address)));
            // One file at a time, otherwise a page of new avatars would occupy all cores.
            Saving = Saving.ContinueWith(_ =>
            {
                if (!IsDisposed) _files.Save(address, picture);
            });
            return picture;
        }
        finally
        {
            _loading.Remove(address);
        }
    }

    Picture Find(string address)
    {
        if (_files.TryRead(address, out var cached)) return cached;
        return builtIn.Images.TryGetValue(address, out var picture) ? picture : throw new KeyNotFoundException("Sprite not found");
    }
}
