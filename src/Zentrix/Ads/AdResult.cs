using Velkor.Zentrix.Analytics;

namespace Velkor.Zentrix.Ads;

public readonly record struct AdResult(AdStatus Status, AdvertisementWatchStats Stats = default);
