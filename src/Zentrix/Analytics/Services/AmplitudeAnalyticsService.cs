namespace Velkor.Zentrix.Analytics.Services;

/// <summary>Amplitude receives all events unchanged.</summary>
sealed class AmplitudeAnalyticsService(EventLog log) : IAnalyticsService
{
    const string Name = "amplitude";

    public void Send(string eventName, IReadOnlyDictionary<string, object> data) => log.Write(Name, eventName, data);

    public void SetUserProperties(IReadOnlyDictionary<string, object> data)
    {
        foreach (var (name, value) in data) log.WriteUserProperty(Name, name, AnalyticsText.Of(value));
    }

    public void SetUserId(string id) => log.WriteUserId(Name, id);

    // Nothing to do: Amplitude stores properties per user ID.
    public void ForgetUser() { }
}
