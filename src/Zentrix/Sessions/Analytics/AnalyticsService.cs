/*
 * Fans events, user properties and player ids out to the services given at construction. Calls
 * pass through ForEach, which guards each service separately, so one that throws is logged and the
 * next still gets its turn. The build's version and description are added to every event, and are
 * sent as user properties at construction and after a change of player.
 */
using static Velkor.Zentrix.Sessions.Analytics.AnalyticsConstants.Common;

namespace Velkor.Zentrix.Sessions.Analytics;

/// <summary>Hands everything to each of the outside services, in a fixed order.</summary>
public sealed class AnalyticsService : BaseDisposable
{
    readonly Ctx _ctx;
    readonly IAnalyticsService[] _services;

    public readonly record struct Ctx
    {
        public required string appVersion { get; init; }
        public required string buildDescription { get; init; }
        public required IReadOnlyList<IAnalyticsService> initialAnalyticsServices { get; init; }
    }

    public AnalyticsService(Ctx ctx)
    {
        _ctx = ctx;
        // Copied, so later changes to the given list alter neither who is told nor in what order.
        _services = [.. ctx.initialAnalyticsServices];
        // Needs _ctx and _services, so it comes after both are set.
        DescribeBuild();
        AddUnsafe(App.Lifecycle.IsPaused.SubscribeToChanges(isPaused =>
        {
            if (isPaused) Flush();
        }));
    }

    public void Track(string? eventName, IReadOnlyDictionary<string, object>? data)
    {
        if (string.IsNullOrWhiteSpace(eventName)) return;
        // A copy leaves the caller's dictionary untouched. The two build values replace entries of
        // the same name, and null data still gives an event with these two.
        var sent = new Dictionary<string, object>(data ?? new Dictionary<string, object>())
        {
            [APP_VERSION] = _ctx.appVersion,
            [BUILD_DESCRIPTION] = _ctx.buildDescription,
        };
        ForEach(service => service.Send(eventName, sent));
    }

    /// <summary>Properties without a value are left out.</summary>
    public void SetUserProperties(IReadOnlyDictionary<string, object?>? data)
    {
        var sent = new Dictionary<string, object>();
        foreach (var (name, value) in data ?? new Dictionary<string, object?>())
            if (value is not null) sent[name] = value;
        if (sent.Count > 0) ForEach(service => service.SetUserProperties(sent));
    }

    public void SetUserId(string? id)
    {
        if (!string.IsNullOrWhiteSpace(id)) ForEach(service => service.SetUserId(id));
    }

    /// <summary>Another player comes in place of the last one.</summary>
    public void ChangeUser(string id)
    {
        // The old properties go before the new id is set, or they would be removed from the new
        // player. The build is described last because forgetting may take it away too: Firebase
        // removes every property it was given.
        ForEach(service => service.ForgetUser());
        SetUserId(id);
        DescribeBuild();
    }

    public void Flush() => ForEach(service => service.Flush());

    void DescribeBuild() => SetUserProperties(new Dictionary<string, object?>
    {
        [APP_VERSION] = _ctx.appVersion,
        [BUILD_DESCRIPTION] = _ctx.buildDescription,
    });

    void ForEach(Action<IAnalyticsService> action)
    {
        foreach (var service in _services) Sending.Run(() => action(service));
    }
}
