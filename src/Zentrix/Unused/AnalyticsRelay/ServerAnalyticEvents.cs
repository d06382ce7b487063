using Velkor.Zentrix.Net;
using Velkor.Zentrix.Sessions.Analytics;

namespace Velkor.Zentrix.Unused.AnalyticsRelay;

/// <summary>Asks for the server's events every few seconds, passes them on and confirms how far it came.</summary>
public sealed class ServerAnalyticEvents : BaseDisposable
{
    const int CollectIntervalSeconds = 10;
    const uint EventCountRequested = 32;

    readonly ServerConnection _server;
    readonly AnalyticsEvents _analytics;
    DateTimeOffset _nextUpdateTime = App.Clock.UtcNow;
    IDisposable? _delayTimer;

    public ServerAnalyticEvents(ServerConnection server, ReadOnlyObservableValue<bool> isEnabled, AnalyticsEvents analytics)
    {
        (_server, _analytics) = (server, analytics);
        Own(isEnabled.Subscribe(enabled =>
        {
            _delayTimer?.Dispose();
            if (enabled) StartTimer();
        }));
    }

    protected override void OnDispose() => _delayTimer?.Dispose();

    void StartTimer() => _delayTimer = App.Clock.At(_nextUpdateTime, Update);

    // The next time is planned from here, however long the server takes to answer.
    void Update()
    {
        PassOnEvents();
        _nextUpdateTime = App.Clock.UtcNow.AddSeconds(CollectIntervalSeconds);
        StartTimer();
    }

    async void PassOnEvents()
    {
        try
        {
            var events = await WhileAlive(_server.RequestAsync<List<ServerAnalyticEventData>>("analytics/get", new { cnt = EventCountRequested }));
            await PassOnAndConfirm(events.OrderBy(data => data.No));
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    // When an event fails, those before it are confirmed, and the server offers the rest again.
    async Task PassOnAndConfirm(IEnumerable<ServerAnalyticEventData> events)
    {
        var last = 0UL;
        try
        {
            foreach (var data in events)
            {
                _analytics.ProcessServerAnalyticEvent(data.Type, data.Props, data.Data);
                last = data.No;
            }
        }
        finally
        {
            await WhileAlive(_server.RequestAsync("analytics/commit", new { no = last }));
        }
    }
}
