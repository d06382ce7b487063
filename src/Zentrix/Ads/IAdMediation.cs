using Velkor.Zentrix.Analytics;
using Velkor.Zentrix.Config;

namespace Velkor.Zentrix.Ads;

/// <summary>An ad mediation service, which selects the best ad from several ad networks.</summary>
interface IAdMediation : IDisposable
{
    void SetUserId(string userId);

    void SetPaused(bool isPaused);

    /// <summary>Starts the service. By law, the ad networks must know the audience.</summary>
    Task StartAsync(string applicationKey, IReadOnlyDictionary<string, string> audience);

    /// <summary>Loads the next ad. Throws an <see cref="AdException"/> if there is none.</summary>
    Task LoadAsync(AdType type);

    bool IsReady(AdType type);

    /// <summary>
    /// Shows an ad. Completes when it closes, and returns whether it was watched long enough. Throws an <see cref="AdException"/> if it
    /// doesn't open.
    /// </summary>
    Task<bool> ShowAsync(AdType type, Action<AdvertisementWatchStats> opened);
}
