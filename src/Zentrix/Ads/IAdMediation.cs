using Velkor.Zentrix.Config;
using Velkor.Zentrix.Sessions.Analytics;

namespace Velkor.Zentrix.Ads;

/// <summary>The outside service that asks many advertising networks for the best advertisement.</summary>
interface IAdMediation : IDisposable
{
    void SetUserId(string userId);

    void SetPaused(bool isPaused);

    /// <summary>By law, the ad networks must know the audience.</summary>
    Task StartAsync(string applicationKey, IReadOnlyDictionary<string, string> audience);

    /// <summary>Fetches the next advertisement, or fails with an <see cref="AdException"/>.</summary>
    Task LoadAsync(AdvertisementType type);

    bool IsReady(AdvertisementType type);

    /// <summary>
    /// Completes when the ad closes, and returns whether it was watched long enough. Throws an <see cref="AdException"/> if it doesn't
    /// open.
    /// </summary>
    Task<bool> ShowAsync(AdvertisementType type, Action<AdvertisementWatchStats> opened);
}
