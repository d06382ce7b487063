namespace Velkor.Zentrix.Sessions.Analytics;

public interface IEventTracker
{
    /// <summary>Parameters without a value or with an empty text are left out. Default data tells how long the player has been with us.</summary>
    void Track(string eventName, AnalyticEventType type, IReadOnlyDictionary<string, object?>? parameters, bool isDefaultDataEnabled);
}
