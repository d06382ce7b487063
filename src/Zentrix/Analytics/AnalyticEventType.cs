namespace Velkor.Zentrix.Analytics;

/// <summary>Who caused an event.</summary>
public enum AnalyticEventType
{
    User = 0,
    Server = 1,
    System = 2,
}
