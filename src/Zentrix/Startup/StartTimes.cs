using Velkor.Zentrix.Sessions.Analytics;

namespace Velkor.Zentrix.Startup;

/// <summary>Reports the steps of the start with the time that each took.</summary>
public sealed class StartTimes(AnalyticsEvents analytics)
{
    readonly DateTimeOffset _start = App.Clock.UtcNow;
    DateTimeOffset _lastStep = App.Clock.UtcNow;

    public void Report(string step, AnalyticEventType type = AnalyticEventType.System)
    {
        var now = App.Clock.UtcNow;
        analytics.FirstLoadingTime(step, (now - _lastStep).TotalSeconds, (now - _start).TotalSeconds, type);
        _lastStep = now;
    }
}
