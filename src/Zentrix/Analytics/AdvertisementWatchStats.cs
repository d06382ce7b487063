namespace Velkor.Zentrix.Analytics;

/// <summary>The ad network's data about one impression. The name of this type is part of a logged text.</summary>
public readonly record struct AdvertisementWatchStats
{
    public string? AuctionId { get; init; }
    public string? AdUnit { get; init; }
    public string? Country { get; init; }
    public string? Ab { get; init; }
    public string? SegmentName { get; init; }
    public string? AdNetwork { get; init; }
    public string? InstanceName { get; init; }
    public string? InstanceId { get; init; }
    public double Revenue { get; init; }
    public string? Precision { get; init; }
    public double LifetimeRevenue { get; init; }
    public int ErrorCode { get; init; }
    public string? ErrorDescription { get; init; }
}
