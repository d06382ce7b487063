/*
 * Carries the network's figures for one showing to ZentrixAnalyticsService.AdWatch, which turns
 * each of them into an event parameter. A default value has null texts and zero numbers, and
 * AdWatch passes the numbers through UnlessZero.
 */
namespace Velkor.Zentrix.Sessions.Analytics;

/// <summary>What the advertising network tells about one showing of an advertisement.</summary>
public readonly record struct AdvertisementWatchStats
{
    public string? auctionId { get; init; }
    public string? adUnit { get; init; }
    public string? country { get; init; }
    public string? ab { get; init; }
    public string? segmentName { get; init; }
    public string? adNetwork { get; init; }
    public string? instanceName { get; init; }
    public string? instanceId { get; init; }
    public double revenue { get; init; }
    public string? precision { get; init; }
    public double lifetimeRevenue { get; init; }
    public int errorCode { get; init; }
    public string? errorDescription { get; init; }
}
