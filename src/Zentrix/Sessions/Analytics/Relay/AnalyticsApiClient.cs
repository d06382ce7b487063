using Velkor.Zentrix.Net;

namespace Velkor.Zentrix.Sessions.Analytics.Relay;

public sealed class AnalyticsApiClient(ServerConnection server)
{
    public Task<List<ServerAnalyticEventData>> GetServerAnalyticEventsAsync(uint maxEventsCount) =>
        server.AskAsync<List<ServerAnalyticEventData>>("analytics/get", new { cnt = maxEventsCount });

    /// <summary>The number of the last event that was passed on; 0 when there was none.</summary>
    public Task ConfirmServerAnalyticsEventSendingAsync(ulong lastEvent) => server.AskAsync("analytics/commit", new { no = lastEvent });
}
