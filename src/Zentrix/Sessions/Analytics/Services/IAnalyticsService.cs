namespace Velkor.Zentrix.Sessions.Analytics.Services;

/// <summary>One of the outside services that events go to; it decides what of them it passes on.</summary>
public interface IAnalyticsService
{
    void Send(string eventName, IReadOnlyDictionary<string, object> data);

    void SetUserProperties(IReadOnlyDictionary<string, object> data);

    void SetUserId(string id);

    /// <summary>Another player comes, and what was said about the last one isn't true of them.</summary>
    void ForgetUser();
}
