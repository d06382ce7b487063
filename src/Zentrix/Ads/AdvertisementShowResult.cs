using Velkor.Zentrix.Sessions.Analytics;

namespace Velkor.Zentrix.Ads;

public readonly record struct AdvertisementShowResult(AdvertisementShowStatus showStatus, AdvertisementWatchStats stats = default);
