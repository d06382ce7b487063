using Velkor.Engine.Storage;

namespace Velkor.Zentrix.Activities;

/// <summary>A set of ids that is there again after a restart.</summary>
sealed class SavedIds : IDisposable
{
    readonly string _path;
    readonly HashSet<string> _ids;
    Task _saving = Task.CompletedTask;

    public SavedIds(string name)
    {
        _path = Path.Combine(App.Storage.DataFolder, name);
        _ids = Load();
    }

    public bool Contains(string id) => _ids.Contains(id);

    /// <summary>Whether it wasn't there.</summary>
    public bool Add(string id) => _ids.Add(id) && Save();

    /// <summary>Whether it was there.</summary>
    public bool Remove(string id) => _ids.Remove(id) && Save();

    /// <summary>Forgets all others.</summary>
    public void Keep(IEnumerable<string> ids)
    {
        var count = _ids.Count;
        _ids.IntersectWith(ids);
        if (_ids.Count < count) Save();
    }

    /// <summary>Ends when all is saved.</summary>
    public void Dispose() => _saving.Wait();

    HashSet<string> Load()
    {
        if (!File.Exists(_path)) return [];
        try
        {
            return JsonConverter.DeserializeFromJson<HashSet<string>>(WholeFile.ReadText(_path)) ?? [];
        }
        catch (Exception error)
        {
            Log.Error($"ACT> Can't read activities content from file. Cache restore was skip. Exception: {error}");
            WholeFile.TryDelete(_path);
            return [];
        }
    }

    // The disk may be slow, so the game doesn't wait for it; but each change waits for the one before.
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
            WholeFile.Write(_path, json);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The ids are still known until the program ends.
        }
    }
}
