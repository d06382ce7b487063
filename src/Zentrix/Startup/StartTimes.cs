using Velkor.Zentrix.Sessions.Analytics;

namespace Velkor.Zentrix.Startup;

/// <summary>Reports the steps of the start with the time that each took.</summary>
public sealed class StartTimes(AnalyticsEvents analytics)
{
    readonly DateTimeOffset _start = App.Clock.UtcNow;
    DateTimeOffset _lastStep = App.Clock.UtcNow;

    /// <summary>The step that has just ended began with the end of the last one.</summary>
    public void Report(string step, AnalyticEventType type = AnalyticEventType.System) => Report(step, _lastStep, type);

    /// <summary>For steps side by side: each reports its own time.</summary>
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
