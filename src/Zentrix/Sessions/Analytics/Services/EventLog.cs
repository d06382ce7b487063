namespace Velkor.Zentrix.Sessions.Analytics.Services;

/// <summary>The file events.log: one line for each thing that an outside service is told, for developers to read along.</summary>
public sealed class EventLog
{
    const long LongestFile = 4_000_000;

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
            if (_length > LongestFile) StartAnew();
            File.AppendAllText(_path, line);
            _length += line.Length;
            _isBroken = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Once is enough: a full disk takes none of the next lines either.
            if (!_isBroken) Log.Error($"\"{Path.GetFileName(_path)}\" can't be written: {error.Message}");
            _isBroken = true;
        }
    }

    /// <summary>The services are told the same over and over; only what is new gets a line.</summary>
    public void WriteUserProperty(string service, string name, string value)
    {
        if (_userProperties.GetValueOrDefault((service, name)) == value) return;
        _userProperties[(service, name)] = value;
        Write(service, "user", [KeyValuePair.Create(name, value)]);
    }

    /// <summary>What follows is told about this player, even if it was true of the last one too.</summary>
    public void WriteUserId(string service, string id)
    {
        if (_userProperties.GetValueOrDefault((service, "id")) == id) return;
        foreach (var known in _userProperties.Keys.Where(known => known.Service == service).ToList()) _userProperties.Remove(known);
        WriteUserProperty(service, "id", id);
    }

    void StartAnew()
    {
        _length = 0;
        File.Move(_path, _path + ".old", overwrite: true);
    }

    // Logged errors may go on with what was asked and answered, which is nobody's business.
    static string Shorten(string text)
    {
        var firstLine = new StringReader(text).ReadLine() ?? "";
        return firstLine.Contains(' ') ? $"\"{firstLine}\"" : firstLine;
    }
}
