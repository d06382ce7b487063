using Velkor.Engine.Timing;
using Velkor.Zentrix.Analytics.Services;

namespace Velkor.Zentrix.Analytics;

// Every logged error is also sent as an event. Reports are searched for the texts of logged errors, so don't reword them.
public sealed partial class AnalyticsEvents
{
    // Called on any thread.
    void OnLogWritten(string message, string stack, LogLevel level)
    {
        if (level is not (LogLevel.Error or LogLevel.Exception) || AnalyticsGuard.IsRunning) return;
        MainThread.Run(() => TrackLogMessage(message, stack, level));
    }

    void TrackLogMessage(string message, string stack, LogLevel level)
    {
        if (IsDisposed) return;
        TrackSystem("system_log_message_received", ("type", level), ("condition", message), ("stacktrace", stack));
    }
}
