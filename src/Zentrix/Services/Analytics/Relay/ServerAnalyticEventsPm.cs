namespace Velkor.Zentrix.Services.Analytics.Relay;

/// <summary>Asks for the server's events every few seconds, passes them on and confirms how far it came.</summary>
public sealed class ServerAnalyticEventsPm : BaseDisposable
{
    const int COLLECT_INTERVAL_SECONDS = 10;
    const uint EVENT_COUNT_REQUESTED = 32;

    readonly Ctx _ctx;
    DateTimeOffset _nextUpdateTime = App.Clock.UtcNow;
    IDisposable? _delayTimer;

    public readonly record struct Ctx
    {
        public required AnalyticsApiClient apiClient { get; init; }
        public required ReadOnlyObservableValue<bool> collectEnabled { get; init; }
        public required ZentrixAnalyticsService analyticService { get; init; }
    }

    public ServerAnalyticEventsPm(Ctx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.collectEnabled.Subscribe(isEnabled =>
        {
            _delayTimer?.Dispose();
            if (isEnabled) StartTimer();
        }));
    }

    protected override void OnDispose() => _delayTimer?.Dispose();

    void StartTimer() => _delayTimer = App.Clock.At(_nextUpdateTime, Update);

    // The next time is planned from here, however long the server takes to answer.
    void Update()
    {
        PassOnEvents();
        _nextUpdateTime = App.Clock.UtcNow.AddSeconds(COLLECT_INTERVAL_SECONDS);
        StartTimer();
    }

    async void PassOnEvents()
    {
        try
        {
            var events = await KeepOperation(_ctx.apiClient.GetServerAnalyticEventsAsync(EVENT_COUNT_REQUESTED));
            await PassOnAndConfirm(events.OrderBy(data => data.no));
        }
        catch (Exception error)
        {
            Debug.LogException(error);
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
                _ctx.analyticService.ProcessServerAnalyticEvent(data.type, data.props, data.data);
                last = data.no;
            }
        }
        finally
        {
            await KeepOperation(_ctx.apiClient.ConfirmServerAnalyticsEventSendingAsync(new() { no = last }));
        }
    }
}
