using Newtonsoft.Json;

namespace Velkor.Framework.RemoteConfig;

/// <summary>Reads the values from a JSON file, such as <c>{ "daily_bonus_group": "B" }</c>. Without the file, there are none.</summary>
public sealed class FileRemoteConfig(string path) : IRemoteConfig
{
    Dictionary<string, string> _fetched = [];

    public IReadOnlyDictionary<string, string> Values { get; private set; } = new Dictionary<string, string>();

    public async Task FetchAsync(TimeSpan cacheExpiration)
    {
        var text = File.Exists(path) ? await File.ReadAllTextAsync(path) : "{}";
        _fetched = JsonConvert.DeserializeObject<Dictionary<string, string>>(text) ?? [];
    }

    public Task ActivateAsync()
    {
        Values = _fetched;
        return Task.CompletedTask;
    }
}
