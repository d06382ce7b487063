using Velkor.Zentrix.Config;
using Velkor.Zentrix.Sessions.Analytics;

namespace Velkor.Zentrix.Ads;

/// <summary>The outside service that asks many advertising networks for the best advertisement.</summary>
interface IAdMediation : IDisposable
{
    void SetUserId(string userId);

    void SetPaused(bool isPaused);

    /// <summary>The networks must know by law who will watch.</summary>
    Task StartAsync(string applicationKey, IReadOnlyDictionary<string, string> audience);

    /// <summary>Fetches the next advertisement, or fails with an <see cref="AdException"/>.</summary>
    Task LoadAsync(AdvertisementType type);

    bool IsReady(AdvertisementType type);

    /// <summary>
    /// Ends when the advertisement closes, and tells whether it was watched long enough. Fails with an <see cref="AdException"/>
    /// when it doesn't open.
    /// </summary>
    Task<bool> ShowAsync(AdvertisementType type, Action<AdvertisementWatchStats> opened);
}
