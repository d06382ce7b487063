using Velkor.Framework.Utilities;
using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Analytics.Services;

/// <summary>Forwards events and properties to all analytics services, in a fixed order.</summary>
sealed class AnalyticsServices
{
    readonly IAnalyticsService[] _services;

    /// <summary>Sent with every event, and as user properties.</summary>
    readonly Dictionary<string, object> _build;

    public AnalyticsServices(params IAnalyticsService[] services)
    {
        _services = services;
        var app = new AppMetadata();
        _build = new() { ["app_version"] = app.Version, ["build"] = app.Environment.GetStringValue()! };
        SetUserProperties(_build!);
    }

    public void Track(string eventName, IReadOnlyDictionary<string, object> data)
    {
        if (string.IsNullOrWhiteSpace(eventName)) return;
        var sent = new Dictionary<string, object>(data);
        foreach (var (name, value) in _build) sent[name] = value;
        ForEach(service => service.Send(eventName, sent));
    }

    /// <summary>Properties without a value are left out.</summary>
    public void SetUserProperties(IReadOnlyDictionary<string, object?> data)
    {
        var sent = new Dictionary<string, object>();
        foreach (var (name, value) in data)
            if (value is not null) sent[name] = value;
        if (sent.Count > 0) ForEach(service => service.SetUserProperties(sent));
    }

    public void SetUserId(string id)
    {
        if (!string.IsNullOrWhiteSpace(id)) ForEach(service => service.SetUserId(id));
    }

    public void ChangeUser(string id)
    {
        ForEach(service => service.ForgetUser());
        SetUserId(id);
        SetUserProperties(_build!);
    }

    void ForEach(Action<IAnalyticsService> action)
    {
        foreach (var service in _services) AnalyticsGuard.Run(() => action(service));
    }
}
