using Velkor.Engine.Art;

namespace Velkor.Zentrix.Look.Avatars;

/// <summary>Finds the picture at an address: in memory, among the files of earlier runs, or built in.</summary>
public sealed class RemoteSpritesStorage(RemoteFakeImages remoteFakeImages) : BaseDisposable
{
    readonly Dictionary<string, Picture> _loadedSprites = [];
    readonly Dictionary<string, Task<Picture>> _loading = [];
    readonly SpriteCache _spriteCache = new();

    /// <summary>The addresses of the pictures that everybody may wear.</summary>
    public IReadOnlyList<string> Free => remoteFakeImages.Free;

    /// <summary>Done when all pictures found so far are in their files.</summary>
    internal Task Saving { get; private set; } = Task.CompletedTask;

    /// <summary>An empty address has no picture; one that leads nowhere fails.</summary>
    public async Task<Picture?> GetSpriteAsync(string? imageUrl)
    {
        if (string.IsNullOrEmpty(imageUrl)) return null;
        if (_loadedSprites.TryGetValue(imageUrl, out var loaded)) return loaded;
        if (!_loading.TryGetValue(imageUrl, out var loading)) _loading[imageUrl] = loading = LoadAsync(imageUrl);
        return await loading;
    }

    /// <summary>The file that is being written gets done; the others can wait for the next run.</summary>
    protected override void OnDispose() => Saving.Wait();

    async Task<Picture> LoadAsync(string imageUrl)
    {
        try
        {
            var sprite = _loadedSprites[imageUrl] = await Keep(Task.Run(() => Find(imageUrl)));
            // One after another, or a page of new avatars would keep all processors busy.
            Saving = Saving.ContinueWith(_ =>
            {
                if (!IsDisposed) _spriteCache.Save(imageUrl, sprite);
            });
            return sprite;
        }
        finally
        {
            _loading.Remove(imageUrl);
        }
    }

    Picture Find(string imageUrl)
    {
        if (_spriteCache.TryGetSprite(imageUrl, out var cached)) return cached;
        if (!remoteFakeImages.Images.TryGetValue(imageUrl, out var builtIn)) throw new KeyNotFoundException("Sprite not found");
        // Read here, so that the frame that first shows it needn't wait.
        _ = builtIn.Drawing;
        return builtIn;
    }
}
