/*
 * Wires the API client to the collector that polls the server and passes events to the analytics
 * service. It has no logic of its own: collectServerAnalytics switches the polling on and off.
 */
using Velkor.Zentrix.Core.Profile;

namespace Velkor.Zentrix.Services.Analytics.Relay;

/// <summary>Lets the server's events reach the same services as the game's own. So far nothing starts it.</summary>
public sealed class ServerAnalyticsEntity : BaseDisposable
{
    public readonly record struct Ctx
    {
        public required string apiHost { get; init; }
        public required ReadOnlyObservableValue<AuthenticationData?> authData { get; init; }
        public required ReadOnlyObservableValue<bool> collectServerAnalytics { get; init; }
        public required ZentrixAnalyticsService analyticService { get; init; }
    }

    public ServerAnalyticsEntity(Ctx ctx)
    {
        // Both objects are registered here, the client first because it is built as the
        // collector's argument, so both end with this entity.
        AddUnsafe(new ServerAnalyticEventsPm(new()
        {
            apiClient = AddUnsafe(new AnalyticsApiClient(new() { ApiUrl = ctx.apiHost }, ctx.authData)),
            collectEnabled = ctx.collectServerAnalytics,
            analyticService = ctx.analyticService,
        }));
    }
}
