/*
 * Imitates an ad service with short delays and an outcome chosen in the developer console.
 * LoadAsync waits and notes the type in _loaded, IsReady looks it up there, and ShowAsync takes it
 * out again, opens an AdScreen and waits for its answer. The outcome is read from the preferences
 * at each step, so a change also affects ads that are already loaded.
 */
using Velkor.Framework.Console;
using Velkor.Zentrix.Analytics;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Ads.Local;

/// <summary>A local stand-in for the ad mediation service. It advertises invented products.</summary>
sealed class LocalAdMediation : BaseDisposable, IAdMediation
{
    const string OutcomeKey = "LOCAL_ADS_OUTCOME";
    const string LifetimeRevenue = "LOCAL_ADS_LIFETIME_REVENUE";

    const double StartDelaySeconds = 0.3;
    const double LoadDelaySeconds = 0.7;
    const double SkipDelaySeconds = 2;

    readonly AppServices _services;
    /// <summary>
    /// Types that are loaded but not yet shown. Loading one twice still gives only one ad.
    /// </summary>
    readonly HashSet<AdType> _loaded = [];

    public LocalAdMediation(AppServices services)
    {
        _services = services;
        Own(DeveloperConsole.AddVariable("ads").SubscribeToChanges(SetOutcome));
    }

    /// <summary>
    /// Stored as a number and therefore kept between runs; without a stored value it is the outcome
    /// numbered 0. Renumbering AdOutcome would change the meaning of stored values.
    /// </summary>
    static AdOutcome Outcome
    {
        get => (AdOutcome)App.Storage.Preferences.Get(OutcomeKey, 0);
        set => App.Storage.Preferences.Set(OutcomeKey, (int)value);
    }

    // Nothing to do: local ads aren't tracked or targeted.
    public void SetUserId(string userId) { }

    // Nothing to do: the time of a local ad only advances with rendered frames, and a hidden program renders none.
    public void SetPaused(bool isPaused) { }

    public Task StartAsync(string applicationKey, IReadOnlyDictionary<string, string> audience) => App.Clock.Unscaled.Delay(StartDelaySeconds);

    public async Task LoadAsync(AdType type)
    {
        await App.Clock.Unscaled.Delay(LoadDelaySeconds);
        // Checked after the delay, so an outcome chosen while loading still counts.
        if (Outcome == AdOutcome.NoFill) throw new AdException(509, "Nobody has anything to sell");
        _loaded.Add(type);
    }

    /// <summary>
    /// NoFill only hides a loaded ad: it stays in the set and is ready again once another outcome
    /// is chosen.
    /// </summary>
    public bool IsReady(AdType type) => _loaded.Contains(type) && Outcome != AdOutcome.NoFill;

    public async Task<bool> ShowAsync(AdType type, Action<AdvertisementWatchStats> opened)
    {
        // Before the failure check, so a failed show uses up the ad too and another must be
        // loaded.
        _loaded.Remove(type);
        if (Outcome == AdOutcome.Failure) throw new AdException(510, "The film tore");

        var isRewarded = type == AdType.Rewarded;
        var screen = _services.Open(new AdScreen(isRewarded));
        // Gives up after 2 of the 8 seconds. The screen's node owns the timer, which ties it to
        // the life of the screen.
        if (isRewarded && Outcome == AdOutcome.Skip) screen.Node.Own(App.Clock.Unscaled.After(SkipDelaySeconds, screen.Close));
        // Reported as soon as the screen is open, before its answer is awaited.
        opened(CreateStats(isRewarded));
        return await WhileAlive(screen.Answer);
    }

    static void SetOutcome(string outcome)
    {
        // Upper and lower case don't matter. An unknown word is logged with the possible names and
        // leaves the outcome as it was.
        if (Enum.TryParse<AdOutcome>(outcome, ignoreCase: true, out var chosen)) Outcome = chosen;
        else Log.Error($"Advertisements can end with {string.Join(", ", Enum.GetNames<AdOutcome>())}, not with \"{outcome}\"");
    }

    // The revenue is invented, but as high as for real ads.
    static AdvertisementWatchStats CreateStats(bool isRewarded)
    {
        // The random factor goes from 0.5 to just under 1.5, so a rewarded ad brings 0.01 to 0.03
        // and another 0.004 to 0.012. A random 0.25, for example, makes 0.02 * 0.75 = 0.015.
        var revenue = Math.Round((isRewarded ? 0.02 : 0.008) * (0.5 + Random.Shared.NextDouble()), 6);
        // The sum over all runs, this ad included.
        var lifetimeRevenue = App.Storage.Preferences.Get(LifetimeRevenue, 0.0) + revenue;
        App.Storage.Preferences.Set(LifetimeRevenue, lifetimeRevenue);
        return new()
        {
            AuctionId = Guid.NewGuid().ToString(),
            AdUnit = isRewarded ? "rewarded_video" : "interstitial",
            Country = "BR",
            Ab = "A",
            SegmentName = "everybody",
            AdNetwork = "local",
            InstanceName = "Default",
            InstanceId = "0",
            Revenue = revenue,
            Precision = "INVENTED",
            LifetimeRevenue = lifetimeRevenue,
        };
    }
}
