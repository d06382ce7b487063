using Velkor.Engine.Platform;
using Velkor.Engine.Timing;
using Velkor.Zentrix.Ads.Local;
using Velkor.Zentrix.Ads.Mediation;
using static Velkor.Zentrix.Ads.AdvertisementShowStatus;

namespace Velkor.Zentrix.Ads;

/// <summary>Shows advertisements that the mediation service has found, and keeps the next ones loaded.</summary>
public sealed class IronSourceAdvertisingNetworkPm : BaseDisposable, IAdvertisingNetwork
{
    const string IOS_APP_KEY = "000000001";
    const string ANDROID_APP_KEY = "000000002";

    readonly Ctx _ctx;
    readonly IAdMediation _mediation;
    readonly ReactiveEvent<AdvertisementShowResult> _finished;
    bool _initialized;
    bool _isRewardEarned;
    int _interstitialLoadRetryAttempt;
    IDisposable? _interstitialRetryTimer;
    IDisposable? _watch;

    public readonly record struct Ctx
    {
        public required ReadOnlyObservableValue<string> userId { get; init; }
        public required TestAdScreenView testAdScreen { get; init; }
        public required ReadOnlyObservableValue<bool> testAd { get; init; }
        public required ReactiveEvent<AdvertisementWatchStats> rewardedAdvertisementOpenedEvent { get; init; }
        public required ReactiveEvent<AdvertisementWatchStats> interstitialAdvertisementOpenedEvent { get; init; }
    }

    public IronSourceAdvertisingNetworkPm(Ctx ctx)
    {
        _ctx = ctx;
        _finished = AddUnsafe(new ReactiveEvent<AdvertisementShowResult>());
        _mediation = AddUnsafe(new LocalAdMediation());

        AddUnsafe(ctx.userId.Subscribe(_mediation.SetUserId));
        AddUnsafe(App.Lifecycle.IsPaused.SubscribeToChanges(_mediation.SetPaused));
        ListenToRewarded(_mediation.Rewarded);
        ListenToInterstitial(_mediation.Interstitial);
        DeclareAudience();
        _mediation.Initialized += () => OnMainThread(() =>
        {
            _initialized = true;
            _mediation.Interstitial.Load();
        });
        _mediation.Initialize(App.Device.Kind switch
        {
            DeviceKind.IPhone => IOS_APP_KEY,
            DeviceKind.Android => ANDROID_APP_KEY,
            _ => "undefined",
        });
    }

    public void TryShow(AdvertisementType type, Action<AdvertisementShowResult> onComplete)
    {
        var unit = type == AdvertisementType.REWARDED ? _mediation.Rewarded : _mediation.Interstitial;
        if (_watch is not null) onComplete(new(WATCH_IN_PROGRESS));
        else if (App.Device.IsDevelopmentEditor || _ctx.testAd.Value) _ctx.testAdScreen.Show(() => onComplete(new(SUCCESS)));
        else if (!_initialized) onComplete(new(FAIL));
        else if (!unit.IsReady) onComplete(new(NOT_READY));
        else Show(unit, onComplete);
    }

    protected override void OnDispose() => _interstitialRetryTimer?.Dispose();

    void Show(IAdUnit unit, Action<AdvertisementShowResult> onComplete)
    {
        _isRewardEarned = false;
        _watch = _finished.SubscribeOneShot(result =>
        {
            _watch = null;
            onComplete(result);
        });
        unit.Show();
    }

    void ListenToRewarded(IAdUnit rewarded)
    {
        rewarded.LoadFailed += error => Debug.LogError($"AdvertisementService: IronSource rewarded ad failed to load. Error: {error}");
        rewarded.ShowFailed += (error, stats) => OnMainThread(() =>
        {
            Debug.LogError($"AdvertisementService: IronSource rewarded ad failed to display. Error: {error}\n{stats}");
            Fail(error, stats);
        });
        rewarded.Opened += stats => OnMainThread(() => _ctx.rewardedAdvertisementOpenedEvent.Notify(stats));
        rewarded.Rewarded += _ => _isRewardEarned = true;
        rewarded.Closed += stats => OnMainThread(() => FinishRewardedAsync(stats));
    }

    void ListenToInterstitial(IAdUnit interstitial)
    {
        interstitial.Loaded += () => OnMainThread(() =>
        {
            _interstitialRetryTimer?.Dispose();
            _interstitialLoadRetryAttempt = 0;
        });
        interstitial.LoadFailed += error => OnMainThread(() =>
        {
            Debug.LogError($"AdvertisementService: IronSource interstitial ad failed to load. Error: {error}");
            _interstitialLoadRetryAttempt++;
            _interstitialRetryTimer?.Dispose();
            _interstitialRetryTimer = App.Clock.Unscaled.After(Math.Pow(2, Math.Min(6, _interstitialLoadRetryAttempt)), interstitial.Load);
        });
        interstitial.ShowFailed += (error, stats) => OnMainThread(() =>
        {
            Debug.LogError($"AdvertisementService: IronSource interstitial ad failed to display. Error: {error}\n{stats}");
            Fail(error, stats);
            interstitial.Load();
        });
        interstitial.Opened += stats => OnMainThread(() => _ctx.interstitialAdvertisementOpenedEvent.Notify(stats));
        interstitial.Closed += stats => OnMainThread(() =>
        {
            _finished.Notify(new(SUCCESS, stats));
            interstitial.Load();
        });
    }

    async void FinishRewardedAsync(AdvertisementWatchStats stats)
    {
        // The networks may grant the reward a little after the closing.
        await Keep(App.Clock.Unscaled.Delay(1));
        if (!_isRewardEarned) await Keep(App.Clock.Unscaled.Delay());
        _finished.Notify(new(_isRewardEarned ? SUCCESS : SKIP, stats));
    }

    void Fail(AdError error, AdvertisementWatchStats stats) =>
        _finished.Notify(new(FAIL, stats with { errorCode = error.Code, errorDescription = error.Description }));

    // The game is for grown-ups; each network has its own way of asking.
    void DeclareAudience()
    {
        _mediation.SetMetaData("Meta_Mixed_Audience", "false");
        _mediation.SetMetaData("Velkor_ChildDirected", "false");
        _mediation.SetMetaData("AdMob_TFCD", "false");
        _mediation.SetMetaData("AdMob_TFUA", "false");
        _mediation.SetMetaData("AdMob_MaxContentRating", "MAX_AD_CONTENT_RATING_MA");
        _mediation.SetMetaData("AppLovin_AgeRestrictedUser", "false");
        _mediation.SetMetaData("DT_IsChild", "false");
        _mediation.SetMetaData("DT_COPPA", "false");
        _mediation.SetMetaData("InMobi_AgeRestricted", "false");
        _mediation.SetMetaData("Vungle_coppa", "false");
        _mediation.SetMetaData("Pangle_COPPA", "0");
        _mediation.SetMetaData("Mintegral_COPPA", "false");
    }

    static void OnMainThread(Action action) => MainThread.Run(action);
}
