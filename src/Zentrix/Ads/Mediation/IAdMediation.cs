namespace Velkor.Zentrix.Ads.Mediation;

/// <summary>The outside service that asks many advertising networks for the best advertisement.</summary>
public interface IAdMediation : IDisposable
{
    event Action? Initialized;

    /// <summary>Loads by itself.</summary>
    IAdUnit Rewarded { get; }

    /// <summary>Loads when it is told to.</summary>
    IAdUnit Interstitial { get; }

    void SetUserId(string userId);

    void SetPaused(bool isPaused);

    /// <summary>What the networks must know by law. It counts only before the initialization.</summary>
    void SetMetaData(string key, string value);

    void Initialize(string applicationKey);
}
