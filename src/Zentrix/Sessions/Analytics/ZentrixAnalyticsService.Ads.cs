/*
 * Turns moments of an advertisement into user events, each a name with parameter pairs handed to
 * TrackUser. Start and finish share AdWatch, so both carry the same parameters and can be
 * compared, while waiting and failure send shorter sets. Mind the names: AdInfo.SourceType goes
 * out as "type", and AdInfo.Type as "ad_type".
 */
namespace Velkor.Zentrix.Sessions.Analytics;

// Advertisements.
public sealed partial class ZentrixAnalyticsService
{
    public void AdWatchStart(AdInfo ad, AdvertisementWatchStats stats, double lifetimeAdsRevenue) =>
        AdWatch("ad_watch_start", ad, stats, lifetimeAdsRevenue);

    public void AdWatchFinish(AdInfo ad, AdvertisementWatchStats stats, double lifetimeAdsRevenue) =>
        AdWatch("ad_watch_finish", ad, stats, lifetimeAdsRevenue);

    public void AdWaitingTime(AdInfo ad, string reason, double seconds) =>
        TrackUser("ad_waiting_time",
            ("reason", reason), ("placement", ad.Placement), ("time", seconds),
            ("type", ad.SourceType), ("tournament_pass_id", ad.TournamentPassId), ("ad_type", ad.Type));

    public void AdShowFailed(AdInfo ad, string watchStatus) =>
        TrackUser("ad_show_failed",
            ("watch_status", watchStatus), ("tournament_pass_id", ad.TournamentPassId), ("ad_type", ad.Type), ("placement", ad.Placement));

    /// <summary>
    /// Two lifetime revenues are sent: the caller's as lifetime_ads_revenue, the network's as
    /// network_lifetime_revenue. The network's numbers go through UnlessZero, while the
    /// advertisement's number and the caller's revenue are passed on as they are, even at 0.
    /// </summary>
    void AdWatch(string eventName, AdInfo ad, AdvertisementWatchStats stats, double lifetimeAdsRevenue) =>
        TrackUser(eventName,
            ("num", ad.Number), ("lifetime_ads_revenue", lifetimeAdsRevenue),
            ("type", ad.SourceType), ("tournament_pass_id", ad.TournamentPassId), ("ad_type", ad.Type), ("placement", ad.Placement),
            ("auction_id", stats.auctionId), ("ad_unit", stats.adUnit), ("country", stats.country), ("ab", stats.ab),
            ("segment_name", stats.segmentName), ("ad_network", stats.adNetwork),
            ("instance_name", stats.instanceName), ("instance_id", stats.instanceId),
            ("revenue", UnlessZero(stats.revenue)), ("precision", stats.precision),
            ("network_lifetime_revenue", UnlessZero(stats.lifetimeRevenue)),
            ("error_code", UnlessZero(stats.errorCode)), ("error_description", stats.errorDescription));
}
