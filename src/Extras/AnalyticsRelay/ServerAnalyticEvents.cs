using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Framework.Lifetime;
using Velkor.Zentrix.Analytics;
using Velkor.Zentrix.Net;

namespace Velkor.Extras.AnalyticsRelay;

/// <summary>Polls the server for analytics events, forwards them, and acknowledges the last one that was forwarded.</summary>
public sealed class ServerAnalyticEvents : BaseDisposable
{
    const int CollectIntervalSeconds = 10;
    const uint EventCountRequested = 32;

    readonly ServerConnection _server;
    readonly AnalyticsEvents _analytics;
    DateTimeOffset _nextUpdateTime = App.Clock.UtcNow;
    IDisposable? _delayTimer;

    public ServerAnalyticEvents(ServerConnection server, IReadOnlyObservableValue<bool> isEnabled, AnalyticsEvents analytics)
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

    // The interval starts with the request, not with the response.
    void Update()
    {
        ForwardEvents();
        _nextUpdateTime = App.Clock.UtcNow.AddSeconds(CollectIntervalSeconds);
        StartTimer();
    }

    async void ForwardEvents()
    {
        try
        {
            var events = await WhileAlive(_server.RequestAsync<List<ServerAnalyticEventData>>("analytics/get", new { cnt = EventCountRequested }));
            await ForwardAndAcknowledgeAsync(events.OrderBy(data => data.No));
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    // If an event fails, only those before it are acknowledged, and the server sends the others again.
    async Task ForwardAndAcknowledgeAsync(IEnumerable<ServerAnalyticEventData> events)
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
