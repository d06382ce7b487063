namespace Velkor.Zentrix.Analytics.Services;

/// <summary>Writes everything that is sent to an analytics service to events.log, one line each, for developers.</summary>
public sealed class EventLog
{
    const long MaxFileBytes = 4_000_000;

    static readonly string[] Hidden = ["stacktrace"];

    readonly string _path = Path.Combine(App.Storage.Root, "events.log");
    readonly Dictionary<(string Service, string Name), string> _userProperties = [];
    long _length;
    bool _isBroken;

    public EventLog()
    {
        if (new FileInfo(_path) is { Exists: true } file) _length = file.Length;
    }

    public void Write<T>(string service, string eventName, IEnumerable<KeyValuePair<string, T>> data)
    {
        var values = data.ExceptBy(Hidden, entry => entry.Key).Select(entry => $" {entry.Key}={Shorten(AnalyticsText.Of(entry.Value))}");
        var line = $"{App.Clock.UtcNow:u} {service,-9} {eventName}{string.Concat(values)}\n";
        try
        {
            if (_length > MaxFileBytes) Rotate();
            File.AppendAllText(_path, line);
            _length += line.Length;
            _isBroken = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Log only the first failure: on a full disk, every line fails.
            if (!_isBroken) Log.Error($"\"{Path.GetFileName(_path)}\" can't be written: {error.Message}");
            _isBroken = true;
        }
    }

    /// <summary>The services receive the same values repeatedly. Only changes are logged.</summary>
    public void WriteUserProperty(string service, string name, string value)
    {
        if (_userProperties.GetValueOrDefault((service, name)) == value) return;
        _userProperties[(service, name)] = value;
        Write(service, "user", [KeyValuePair.Create(name, value)]);
    }

    /// <summary>Resets the known values, so that all properties are logged again for the new player.</summary>
    public void WriteUserId(string service, string id)
    {
        if (_userProperties.GetValueOrDefault((service, "id")) == id) return;
        foreach (var known in _userProperties.Keys.Where(known => known.Service == service).ToList()) _userProperties.Remove(known);
        WriteUserProperty(service, "id", id);
    }

    void Rotate()
    {
        _length = 0;
        File.Move(_path, _path + ".old", overwrite: true);
    }

    // Only the first line: errors may contain requests and responses, which are private.
    static string Shorten(string text)
    {
        var firstLine = new StringReader(text).ReadLine() ?? "";
        return firstLine.Contains(' ') ? $"\"{firstLine}\"" : firstLine;
    }
}
