namespace Velkor.Zentrix.Analytics;

public interface IEventTracker
{
    /// <summary>Omits empty parameters. Default data are the player's numbers of games and sessions.</summary>
    void Track(string eventName, AnalyticEventType type, IReadOnlyDictionary<string, object?>? parameters, bool isDefaultDataEnabled);
}
