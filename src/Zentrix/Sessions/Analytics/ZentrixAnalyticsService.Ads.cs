using Velkor.Zentrix.Ads;

namespace Velkor.Zentrix.Sessions.Analytics;

// Advertisements. The source type tells what the player watches them for, the placement where in the game they come.
public sealed partial class ZentrixAnalyticsService
{
    public void AdWatchStart(
        uint number, AdvertisementWatchStats stats, double lifetimeAdsRevenue,
        string? sourceType, string? tournamentPassId, string? adType, string? placement) =>
        AdWatch("ad_watch_start", number, stats, lifetimeAdsRevenue, sourceType, tournamentPassId, adType, placement);

    public void AdWatchFinish(
        uint number, AdvertisementWatchStats stats, double lifetimeAdsRevenue,
        string? sourceType, string? tournamentPassId, string? adType, string? placement) =>
        AdWatch("ad_watch_finish", number, stats, lifetimeAdsRevenue, sourceType, tournamentPassId, adType, placement);

    public void AdWaitingTime(string reason, string? placement, double seconds, string? sourceType, string? tournamentPassId, string? adType) =>
        TrackUser("ad_waiting_time",
            ("reason", reason), ("placement", placement), ("time", seconds),
            ("type", sourceType), ("tournament_pass_id", tournamentPassId), ("ad_type", adType));

    public void AdShowFailed(string watchStatus, string? tournamentPassId, string? adType, string? placement) =>
        TrackUser("ad_show_failed",
            ("watch_status", watchStatus), ("tournament_pass_id", tournamentPassId), ("ad_type", adType), ("placement", placement));

    void AdWatch(
        string eventName, uint number, AdvertisementWatchStats stats, double lifetimeAdsRevenue,
        string? sourceType, string? tournamentPassId, string? adType, string? placement) =>
        TrackUser(eventName,
            ("num", number), ("lifetime_ads_revenue", lifetimeAdsRevenue),
            ("type", sourceType), ("tournament_pass_id", tournamentPassId), ("ad_type", adType), ("placement", placement),
            ("auction_id", stats.auctionId), ("ad_unit", stats.adUnit), ("country", stats.country), ("ab", stats.ab),
            ("segment_name", stats.segmentName), ("ad_network", stats.adNetwork),
            ("instance_name", stats.instanceName), ("instance_id", stats.instanceId),
            ("revenue", UnlessZero(stats.revenue)), ("precision", stats.precision),
            ("network_lifetime_revenue", UnlessZero(stats.lifetimeRevenue)),
            ("error_code", UnlessZero(stats.errorCode)), ("error_description", stats.errorDescription));
}
