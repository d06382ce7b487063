namespace Velkor.Zentrix.Ads.Mediation;

/// <summary>One kind of advertisement: the next one is loaded ahead, then shown. Its events may come on any thread.</summary>
public interface IAdUnit
{
    event Action? Loaded;
    event Action<AdError>? LoadFailed;
    event Action<AdvertisementWatchStats>? Opened;
    event Action<AdError, AdvertisementWatchStats>? ShowFailed;

    /// <summary>The player has earned the reward; this may come shortly after the closing.</summary>
    event Action<AdvertisementWatchStats>? Rewarded;

    event Action<AdvertisementWatchStats>? Closed;

    bool IsReady { get; }

    void Load();

    void Show();
}
