/*
 * Reports the course of an advertisement: the wait, the start, the finish or a failure. The start
 * and finish events share AdWatch and so have the same parameters, which lets the two be matched
 * by number and placement.
 */
namespace Velkor.Zentrix.Analytics;

// Ads.
public sealed partial class AnalyticsEvents
{
    public void AdWatchStart(AdInfo ad, AdvertisementWatchStats stats, double lifetimeAdsRevenue) =>
        AdWatch("ad_watch_start", ad, stats, lifetimeAdsRevenue);

    public void AdWatchFinish(AdInfo ad, AdvertisementWatchStats stats, double lifetimeAdsRevenue) =>
        AdWatch("ad_watch_finish", ad, stats, lifetimeAdsRevenue);

    /// <summary>
    /// Here "type" is the source type, while the advertisement's own type goes out as "ad_type".
    /// The other ad events use the names the same way.
    /// </summary>
    public void AdWaitingTime(AdInfo ad, string reason, double seconds) =>
        TrackUser("ad_waiting_time",
            ("reason", reason), ("placement", ad.Placement), ("time", seconds),
            ("type", ad.SourceType), ("tournament_pass_id", ad.TournamentPassId), ("ad_type", ad.Type));

    public void AdShowFailed(AdInfo ad, string watchStatus) =>
        TrackUser("ad_show_failed",
            ("watch_status", watchStatus), ("tournament_pass_id", ad.TournamentPassId), ("ad_type", ad.Type), ("placement", ad.Placement));

    /// <summary>
    /// The two lifetime figures differ in origin: lifetime_ads_revenue comes from the caller and is
    /// passed even when 0, network_lifetime_revenue comes from the stats. A zero revenue, network
    /// total or error code counts as unknown and is omitted.
    /// </summary>
    void AdWatch(string eventName, AdInfo ad, AdvertisementWatchStats stats, double lifetimeAdsRevenue) =>
        TrackUser(eventName,
            ("num", ad.Number), ("lifetime_ads_revenue", lifetimeAdsRevenue),
            ("type", ad.SourceType), ("tournament_pass_id", ad.TournamentPassId), ("ad_type", ad.Type), ("placement", ad.Placement),
            ("auction_id", stats.AuctionId), ("ad_unit", stats.AdUnit), ("country", stats.Country), ("ab", stats.Ab),
            ("segment_name", stats.SegmentName), ("ad_network", stats.AdNetwork),
            ("instance_name", stats.InstanceName), ("instance_id", stats.InstanceId),
            ("revenue", UnlessZero(stats.Revenue)), ("precision", stats.Precision),
            ("network_lifetime_revenue", UnlessZero(stats.LifetimeRevenue)),
            ("error_code", UnlessZero(stats.ErrorCode)), ("error_description", stats.ErrorDescription));
}
