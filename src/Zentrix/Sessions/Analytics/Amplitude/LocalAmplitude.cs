namespace Velkor.Zentrix.Sessions.Analytics.Amplitude;

/// <summary>Stands in for the service by writing down what it would get.</summary>
sealed class LocalAmplitude(EventLog log) : IAmplitude
{
    const string Name = "amplitude";

    public void Start(string apiKey, bool enableLog) { }

    public void LogEvent(string name, IReadOnlyDictionary<string, object> properties) => log.Write(Name, name, properties);

    public void SetUserProperties(IReadOnlyDictionary<string, object> properties)
    {
        foreach (var (name, value) in properties) log.WriteUserProperty(Name, name, AnalyticsText.Of(value));
    }

    public void SetUserId(string id) => log.WriteUserId(Name, id);

    // Each line is written at once.
    public void UploadEvents() { }
}
