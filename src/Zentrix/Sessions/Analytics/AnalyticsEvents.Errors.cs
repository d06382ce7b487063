using Velkor.Engine.Timing;
using Velkor.Zentrix.Sessions.Analytics.Services;

namespace Velkor.Zentrix.Sessions.Analytics;

// Every logged error is an event too. Reports are searched for these texts, so even the odd ones stay as they are.
public sealed partial class AnalyticsEvents
{
    // On whatever thread the error happened.
    void OnLogWritten(string message, string stack, LogLevel level)
    {
        if (level is not (LogLevel.Error or LogLevel.Exception) || Sending.IsUnderWay) return;
        MainThread.Run(() => TrackLogMessage(message, stack, level));
    }

    void TrackLogMessage(string message, string stack, LogLevel level)
    {
        if (IsDisposed) return;
        TrackSystem("system_log_message_received", ("type", level), ("condition", message), ("stacktrace", stack));
    }
}
