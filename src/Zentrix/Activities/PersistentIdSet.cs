using Velkor.Engine.Storage;

namespace Velkor.Zentrix.Activities;

/// <summary>A set of IDs that is stored in a file.</summary>
sealed class PersistentIdSet : IDisposable
{
    readonly string _path;
    readonly HashSet<string> _ids;
    Task _saving = Task.CompletedTask;

    public PersistentIdSet(string name)
    {
        _path = Path.Combine(App.Storage.DataFolder, name);
        _ids = Load();
    }

    public bool Contains(string id) => _ids.Contains(id);

    /// <summary>Returns false if the ID was already there.</summary>
    public bool Add(string id) => _ids.Add(id) && Save();

    /// <summary>Returns false if the ID wasn't there.</summary>
    public bool Remove(string id) => _ids.Remove(id) && Save();

    /// <summary>Removes all other IDs.</summary>
    public void RetainOnly(IEnumerable<string> ids)
    {
        var count = _ids.Count;
        _ids.IntersectWith(ids);
        if (_ids.Count < count) Save();
    }

    /// <summary>Blocks until everything is saved.</summary>
    public void Dispose() => _saving.Wait();

    HashSet<string> Load()
    {
        if (!File.Exists(_path)) return [];
        try
        {
            return JsonConverter.DeserializeFromJson<HashSet<string>>(AtomicFile.ReadText(_path)) ?? [];
        }
        catch (Exception error)
        {
            Log.Error($"ACT> Can't read activities content from file. Cache restore was skip. Exception: {error}");
            AtomicFile.TryDelete(_path);
            return [];
        }
    }

    // Writes in the background, so that a slow disk doesn't block the game. Each write waits for the previous one. Always returns true.
    bool Save()
    {
        var json = JsonConverter.SerializeToJson(_ids);
        _saving = _saving.ContinueWith(_ => Write(json), TaskScheduler.Default);
        return true;
    }

    void Write(string json)
    {
        try
        {
            AtomicFile.Write(_path, json);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Ignored: the IDs stay in memory until the program ends.
        }
    }
}
