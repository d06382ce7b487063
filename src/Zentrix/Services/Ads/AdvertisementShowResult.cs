/*
 * Pairs a show's status with its stats, which may be omitted.
 */
namespace Velkor.Zentrix.Services.Ads;

public readonly record struct AdvertisementShowResult(AdvertisementShowStatus showStatus, AdvertisementWatchStats stats = default);
