namespace Velkor.Zentrix.Sessions.Analytics;

/// <summary>Who caused an event.</summary>
public enum AnalyticEventType
{
    USER = 0,
    SERVER = 1,
    SYSTEM = 2,
}
