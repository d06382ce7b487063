using Velkor.Zentrix.Analytics;

namespace Velkor.Zentrix.Startup;

/// <summary>Reports the duration of each startup step to analytics.</summary>
public sealed class StartupTimings(AnalyticsEvents analytics)
{
    readonly DateTimeOffset _start = App.Clock.UtcNow;
    DateTimeOffset _lastStep = App.Clock.UtcNow;

    /// <summary>Reports a step that began when the previous one ended.</summary>
    public void Report(string step, AnalyticEventType type = AnalyticEventType.System) => Report(step, _lastStep, type);

    /// <summary>Wraps a step that runs in parallel with others, to report its own duration.</summary>
    public Func<Task> Measure(string step, Func<Task> load) => async () =>
    {
        var start = App.Clock.UtcNow;
        await load();
        Report(step, start, AnalyticEventType.System);
    };

    void Report(string step, DateTimeOffset start, AnalyticEventType type)
    {
        var now = _lastStep = App.Clock.UtcNow;
        analytics.FirstLoadingTime(step, (now - start).TotalSeconds, (now - _start).TotalSeconds, type);
    }
}
