using Velkor.Engine.Art;

namespace Velkor.Zentrix.Look.Avatars;

/// <summary>Finds the picture at an address: in memory, among the files of earlier runs, or built in.</summary>
public sealed class AvatarPictures(BuiltInAvatars builtIn) : BaseDisposable
{
    readonly Dictionary<string, Picture> _loaded = [];
    readonly Dictionary<string, Task<Picture>> _loading = [];
    readonly AvatarFiles _files = new();

    /// <summary>The addresses of the pictures that everybody may wear.</summary>
    public IReadOnlyList<string> Free => builtIn.Free;

    /// <summary>Done when all pictures found so far are in their files.</summary>
    internal Task Saving { get; private set; } = Task.CompletedTask;

    /// <summary>An empty address has no picture; one that leads nowhere fails.</summary>
    public async Task<Picture?> FindAsync(string? address)
    {
        if (string.IsNullOrEmpty(address)) return null;
        if (_loaded.TryGetValue(address, out var loaded)) return loaded;
        if (!_loading.TryGetValue(address, out var loading)) _loading[address] = loading = LoadAsync(address);
        return await loading;
    }

    /// <summary>The file that is being written gets done; the others can wait for the next run.</summary>
    protected override void OnDispose() => Saving.Wait();

    async Task<Picture> LoadAsync(string address)
    {
        try
        {
            var picture = _loaded[address] = await Keep(Task.Run(() => Find(address)));
            // One after another, or a page of new avatars would keep all processors busy.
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
