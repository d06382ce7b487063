/*
 * Fetches the server's analytic events and confirms those passed on. ServerAnalyticEventsPm calls
 * the two in that order.
 */
using Velkor.Zentrix.Core.Profile;
using Velkor.Zentrix.Net.Api;

namespace Velkor.Zentrix.Services.Analytics.Relay;

public sealed class AnalyticsApiClient(BaseApiCtx ctx, ReadOnlyObservableValue<AuthenticationData?> authData)
    : BaseAuthorizedApiClient(ctx, authData)
{
    public Task<List<ServerAnalyticEventData>> GetServerAnalyticEventsAsync(uint maxEventsCount) =>
        PostWithAuthAndDeserializeToAsync<ServerAnalyticEventsRequestData, List<ServerAnalyticEventData>>(
            "analytics/get", new() { cnt = maxEventsCount });

    /// <summary>
    /// The request's number is the last event passed on, not a count of events.
    /// </summary>
    public Task ConfirmServerAnalyticsEventSendingAsync(ConfirmServerAnalyticEventRequestData request) =>
        PostWithAuthAsync("analytics/commit", request);
}
