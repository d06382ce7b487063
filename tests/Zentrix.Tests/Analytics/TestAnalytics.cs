using Velkor.Engine;
using Velkor.Zentrix.Analytics;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Storage;

namespace Zentrix.Tests.Analytics;

/// <summary>Analytics events with a storage in memory. What the external services would receive is read from the event log.</summary>
public sealed class TestAnalytics : IKeyValueStorage, IDisposable
{
    readonly Dictionary<string, object?> _stored = [];

    public TestAnalytics() => Service = new AnalyticsEvents(this);

    public static string LogFile => Path.Combine(App.Storage.Root, "events.log");

    public AnalyticsEvents Service { get; }

    /// <summary>All events with their parameters, except the two that identify the build, and all user properties.</summary>
    public static string[] Sent(string service = "amplitude")
    {
        var build = $" app_version={new AppMetadata().Version} build=production";
        return
        [
            .. File.ReadLines(LogFile)
                .Select(line => line.Split(' ', 4, StringSplitOptions.RemoveEmptyEntries))
                .Where(parts => parts[2] == service)
                .Select(parts => parts[3].Replace(build, "")),
        ];
    }

    public static void ClearLog() => File.WriteAllText(LogFile, "");

    public void Dispose() => Service.Dispose();

    void IKeyValueStorage.Save<T>(string key, T value) => _stored[key] = value;

    T IKeyValueStorage.Load<T>(string key, T defaultValue) => _stored.TryGetValue(key, out var value) ? (T)value! : defaultValue;
}
