namespace Velkor.Zentrix.Analytics.Services;

/// <summary>An analytics service. It selects the events that it needs.</summary>
public interface IAnalyticsService
{
    void Send(string eventName, IReadOnlyDictionary<string, object> data);

    void SetUserProperties(IReadOnlyDictionary<string, object> data);

    void SetUserId(string id);

    /// <summary>Removes the previous player's properties.</summary>
    void ForgetUser();
}
