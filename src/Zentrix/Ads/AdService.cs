using Velkor.Engine.Platform;
using Velkor.Framework.Utilities;
using Velkor.Zentrix.Ads.Local;
using Velkor.Zentrix.Analytics;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Sessions;
using static Velkor.Zentrix.Ads.AdStatus;

namespace Velkor.Zentrix.Ads;

/// <summary>Shows one ad at a time, and keeps the next ones loaded.</summary>
public sealed class AdService : BaseDisposable
{
    const string IosAppKey = "000000001";
    const string AndroidAppKey = "000000002";

    // The game is for adults. Each ad network has its own key for that.
    static readonly Dictionary<string, string> Audience = new()
    {
        ["Meta_Mixed_Audience"] = "false",
        ["Velkor_ChildDirected"] = "false",
        ["AdMob_TFCD"] = "false",
        ["AdMob_TFUA"] = "false",
        ["AdMob_MaxContentRating"] = "MAX_AD_CONTENT_RATING_MA",
        ["AppLovin_AgeRestrictedUser"] = "false",
        ["DT_IsChild"] = "false",
        ["DT_COPPA"] = "false",
        ["InMobi_AgeRestricted"] = "false",
        ["Vungle_coppa"] = "false",
        ["Pangle_COPPA"] = "0",
        ["Mintegral_COPPA"] = "false",
    };

    readonly AppServices _services;
    readonly IAdMediation _mediation;
    bool _isStarted;
    bool _isShowing;

    public AdService(AppServices services)
    {
        _services = services;
        _mediation = Own(new LocalAdMediation(services));
        Own(services.Identity.Subscribe(identity => _mediation.SetUserId(identity?.UserId ?? "")));
        Own(App.Lifecycle.IsPaused.SubscribeToChanges(_mediation.SetPaused));
        Start();
    }

    public async Task<AdResult> ShowAsync(AdType type, Action<AdvertisementWatchStats> opened)
    {
        if (_isShowing) return new(WatchInProgress);
        if (App.Device.IsDevelopmentEditor)
        {
            await WhileAlive(_services.Open(new TestAdScreen()).Closed);
            return new(Success);
        }
        if (!_isStarted) return new(Fail);
        if (!_mediation.IsReady(type)) return new(NotReady);

        _isShowing = true;
        var result = await ShowLoadedAsync(type, opened);
        _isShowing = false;
        Load(type);
        return result;
    }

    async void Start()
    {
        var key = App.Device.Kind switch
        {
            DeviceKind.IPhone => IosAppKey,
            DeviceKind.Android => AndroidAppKey,
            _ => "undefined",
        };
        await WhileAlive(_mediation.StartAsync(key, Audience));
        _isStarted = true;
        Load(AdType.Rewarded);
        Load(AdType.Interstitial);
    }

    async Task<AdResult> ShowLoadedAsync(AdType type, Action<AdvertisementWatchStats> opened)
    {
        var stats = default(AdvertisementWatchStats);
        try
        {
            var isWatched = await WhileAlive(_mediation.ShowAsync(type, shown => opened(stats = shown)));
            return new(isWatched ? Success : Skip, stats);
        }
        catch (AdException error)
        {
            Log.Error($"AdvertisementService: IronSource {type.ToSnakeCase()} ad failed to display. Error: {error.Message}\n{stats}");
            return new(Fail, stats with { ErrorCode = error.Code, ErrorDescription = error.Description });
        }
    }

    /// <summary>Retries until an ad is loaded, with exponential backoff up to 64 seconds.</summary>
    async void Load(AdType type)
    {
        for (var failures = 1; ; failures++)
        {
            try
            {
                await WhileAlive(_mediation.LoadAsync(type));
                return;
            }
            catch (AdException error)
            {
                Log.Error($"AdvertisementService: IronSource {type.ToSnakeCase()} ad failed to load. Error: {error.Message}");
            }
            await WhileAlive(App.Clock.Unscaled.Delay(Math.Pow(2, Math.Min(6, failures))));
        }
    }
}
