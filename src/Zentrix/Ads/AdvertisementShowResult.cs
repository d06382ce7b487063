using Velkor.Zentrix.Analytics;

namespace Velkor.Zentrix.Ads;

public readonly record struct AdvertisementShowResult(AdvertisementShowStatus ShowStatus, AdvertisementWatchStats Stats = default);
