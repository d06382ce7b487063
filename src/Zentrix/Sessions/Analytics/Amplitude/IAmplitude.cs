namespace Velkor.Zentrix.Sessions.Analytics.Amplitude;

/// <summary>The product analytics service.</summary>
public interface IAmplitude
{
    /// <summary>Players count as adults, sessions as events, and the advertising id as the device's; nothing is withheld.</summary>
    void Start(string apiKey, bool enableLog);

    void LogEvent(string name, IReadOnlyDictionary<string, object> properties);

    void SetUserProperties(IReadOnlyDictionary<string, object> properties);

    void SetUserId(string id);

    void UploadEvents();
}
