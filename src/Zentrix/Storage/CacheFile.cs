using Newtonsoft.Json;
using Velkor.Engine.Storage;

namespace Velkor.Zentrix.Storage;

/// <summary>Caches a list for the next start. An invalid file is deleted, because the server has the data.</summary>
/// <param name="content">What the list contains, for error messages.</param>
public sealed class CacheFile<T>(BaseDisposable owner, string name, string content)
{
    // Times are UTC but stored without a time zone.
    static readonly JsonSerializerSettings WriteSettings = new()
    {
        Converters = [new ObservableValueConverter()],
        DateTimeZoneHandling = DateTimeZoneHandling.Unspecified,
    };

    static readonly JsonSerializerSettings ReadSettings = new(WriteSettings) { DateTimeZoneHandling = DateTimeZoneHandling.Utc };

    readonly string _path = Path.Combine(App.Storage.DataFolder, name);

    public void Write(IEnumerable<T> elements)
    {
        try
        {
            AtomicFile.Write(_path, JsonConverter.SerializeToJson(elements, WriteSettings));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The cache of {content} can't be written: {error.Message}");
        }
    }

    /// <summary>Adds the elements one by one. If one is invalid, those before it stay.</summary>
    public async Task ReadAsync(Action<T> add)
    {
        if (!File.Exists(_path)) return;
        try
        {
            var json = await owner.WhileAlive(Task.Run(() => AtomicFile.ReadText(_path)));
            foreach (var element in await owner.WhileAlive(JsonConverter.DeserializeFromJsonAsync<T[]>(json, ReadSettings)) ?? []) add(element);
        }
        catch (Exception error)
        {
            Log.Error($"Exception occurred on load {content} cache. Cache file corrupted and was be deleted. Exception: {error}");
            AtomicFile.TryDelete(_path);
        }
    }
}
