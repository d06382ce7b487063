/*
 * Plays one kind of advertisement and reports each step by an event. Load starts a timer,
 * FinishLoading then marks the advertisement as loaded or reports a failure, and Show uses it up
 * and opens an AdScreenView, whose callbacks lead to Rewarded and Closed. After closing or
 * failing, a rewarded unit loads again by itself; the other kind waits for the next Load.
 */
using Velkor.Zentrix.Ads.Mediation;

namespace Velkor.Zentrix.Ads.Local;

sealed class LocalAdUnit(AdvertisementType type) : BaseDisposable, IAdUnit
{
    const string LIFETIME_REVENUE = "LOCAL_ADS_LIFETIME_REVENUE";

    const double LoadTime = 0.7;
    const double RewardedRetryTime = 5;
    const double ImpatienceTime = 2;

    /// <summary>
    /// The timer of the current loading. LoadAfter drops the old one first, so no two run at once.
    /// </summary>
    IDisposable? _loading;
    AdScreenView? _screen;
    bool _isLoaded;

    public event Action? Loaded;
    public event Action<AdError>? LoadFailed;
    public event Action<AdvertisementWatchStats>? Opened;
    public event Action<AdError, AdvertisementWatchStats>? ShowFailed;
    public event Action<AdvertisementWatchStats>? Rewarded;
    public event Action<AdvertisementWatchStats>? Closed;

    public bool IsReady => _isLoaded && LocalAdMediation.Outcome != AdOutcome.NoFill;

    bool IsRewarded => type == AdvertisementType.REWARDED;

    public void Load() => LoadAfter(LoadTime);

    public void Show()
    {
        // Cleared first, so a show that fails uses up the advertisement too.
        _isLoaded = false;
        if (LocalAdMediation.Outcome == AdOutcome.Failure)
        {
            ShowFailed?.Invoke(new(510, "The film tore"), default);
            if (IsRewarded) Load();
            return;
        }

        // One sale for the whole show: Opened, Rewarded and Closed all carry the same stats and
        // can be matched by them.
        var stats = Sell();
        var screen = _screen = App.Scenes.Top.Instantiate(AdScreenTemplate.Build);
        screen.SetCtx(new() { isRewarded = IsRewarded, timeIsUp = () => Rewarded?.Invoke(stats), close = () => Finish(stats) });
        // Ends a rewarded advertisement after 2 of its 8 seconds, so Closed comes without
        // Rewarded. The timer belongs to the screen's node, so that it doesn't finish an
        // advertisement the player has already left.
        if (IsRewarded && LocalAdMediation.Outcome == AdOutcome.Skip)
            screen.Node.Own(App.Clock.Unscaled.After(ImpatienceTime, () => Finish(stats)));
        Opened?.Invoke(stats);
    }

    /// <summary>
    /// Stops a running load and removes the screen without raising Closed.
    /// </summary>
    protected override void OnDispose()
    {
        _loading?.Dispose();
        Close();
    }

    void LoadAfter(double seconds)
    {
        _loading?.Dispose();
        _loading = App.Clock.Unscaled.After(seconds, FinishLoading);
    }

    void FinishLoading()
    {
        if (LocalAdMediation.Outcome != AdOutcome.NoFill)
        {
            _isLoaded = true;
            Loaded?.Invoke();
            return;
        }
        // Set up before the event, so a handler that calls Load replaces this retry after 5
        // seconds instead of adding a second one.
        if (IsRewarded) LoadAfter(RewardedRetryTime);
        LoadFailed?.Invoke(new(509, "Nobody has anything to sell"));
    }

    void Finish(AdvertisementWatchStats stats)
    {
        // The screen goes first, so listeners of Closed no longer find it open.
        Close();
        Closed?.Invoke(stats);
        if (IsRewarded) Load();
    }

    void Close()
    {
        // Covers both a unit that has never shown anything and a screen that is already gone.
        if (_screen is { IsAlive: true }) _screen.Node.Destroy();
    }

    // Invented prices, of the size that real ones have.
    AdvertisementWatchStats Sell()
    {
        var revenue = Math.Round((IsRewarded ? 0.02 : 0.008) * (0.5 + Random.Shared.NextDouble()), 6);
        var lifetimeRevenue = App.Storage.Preferences.Get(LIFETIME_REVENUE, 0.0) + revenue;
        App.Storage.Preferences.Set(LIFETIME_REVENUE, lifetimeRevenue);
        return new()
        {
            auctionId = Guid.NewGuid().ToString(),
            adUnit = IsRewarded ? "rewarded_video" : "interstitial",
            country = "BR",
            ab = "A",
            segmentName = "everybody",
            adNetwork = "local",
            instanceName = "Default",
            instanceId = "0",
            revenue = revenue,
            precision = "INVENTED",
            lifetimeRevenue = lifetimeRevenue,
        };
    }
}
