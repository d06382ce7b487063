using Velkor.Framework.RemoteConfig;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Ads;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Location;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.RateUs;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sessions.Analytics;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Startup.Channels;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Startup;

/// <summary>
/// Everything that belongs to the signed-in player; it goes with them. The features are created in stages, since later ones
/// need what earlier ones have loaded. They don't know each other: they share channels, which are grouped by feature.
/// How each feature is put together stands in the other half of this class.
/// </summary>
public sealed partial class ProfileGamingState : BaseDisposable
{
    readonly Session _session;
    readonly Shell _shell;
    readonly ProfileChannels _profile;
    readonly StartTimes _times;
    readonly Links _links;
    readonly NotificationsService _notifications;
    readonly NotificationPermission _permission;
    readonly AdvertisementService _advertisementNetwork;
    readonly Configuration _serverSettings;
    readonly ProfilePm _player;
    readonly PlayerProgress _progress;

    readonly ConfigurationChannels _configuration;
    readonly OnboardingChannels _onboarding;
    readonly MenuChainChannels _menu;
    readonly RewardChannels _rewards;
    readonly TournamentChannels _tournaments;
    readonly ScreenChannels _screens;
    readonly ReactiveEvent<LocationCheckData, Action<LocationCheckStatus>?> _checkLocationWithCallbackEvent;
    readonly LocationGate _location;
    readonly GameRunner _games;

    readonly ReactiveTrigger _showLoadingScreen = new();
    readonly ReactiveTrigger _hideLoadingScreen = new();
    readonly ReactiveEvent<LoadingScreenType> _setLoadingScreenType = new();
    LoadingScreenType _loadingScreenType;

    public ProfileGamingState(
        Session session, Shell shell, ProfileChannels profile, StartTimes times, Links links,
        FirebaseRemoteConfigService remoteConfig, NotificationsService notifications, NotificationPermission permission,
        AdvertisementService advertisementNetwork)
    {
        (_session, _shell, _profile, _times, _links) = (session, shell, profile, times, links);
        (_notifications, _permission, _advertisementNetwork) = (notifications, permission, advertisementNetwork);

        _configuration = AddUnsafe(new ConfigurationChannels());
        _onboarding = AddUnsafe(new OnboardingChannels());
        _menu = AddUnsafe(new MenuChainChannels());
        _rewards = AddUnsafe(new RewardChannels());
        _tournaments = AddUnsafe(new TournamentChannels());
        _screens = AddUnsafe(new ScreenChannels());
        _checkLocationWithCallbackEvent = AddUnsafe(new ReactiveEvent<LocationCheckData, Action<LocationCheckStatus>?>());

        var loadingScreens = new Stack<IDisposable>();
        AddUnsafe(_showLoadingScreen.Subscribe(() => loadingScreens.Push(session.ShowLoading(_loadingScreenType))));
        AddUnsafe(_hideLoadingScreen.Subscribe(() =>
        {
            if (loadingScreens.TryPop(out var screen)) screen.Dispose();
        }));
        AddUnsafe(_setLoadingScreenType.Subscribe(type => _loadingScreenType = type));
        var waitingScreens = new Stack<IDisposable>();
        AddUnsafe(_screens.showWaitingScreen.Subscribe(() => waitingScreens.Push(session.ShowWaiting())));
        AddUnsafe(_screens.hideWaitingScreen.Subscribe(() =>
        {
            if (waitingScreens.TryPop(out var screen)) screen.Dispose();
        }));

        AddUnsafe(new PlayerSettings(session));
        _serverSettings = AddUnsafe(new Configuration(session, remoteConfig));
        _player = AddUnsafe(new ProfilePm(session, _serverSettings) { NameChosen = _onboarding.completeTutorialStepTrigger.Notify });
        _progress = AddUnsafe(new PlayerProgress(session));
        _location = AddUnsafe(new LocationGate(session));
        AddUnsafe(_checkLocationWithCallbackEvent.Subscribe(async (data, answer) =>
            answer!(await _location.IsAllowedAsync(data.source) ? LocationCheckStatus.ALLOWED : LocationCheckStatus.BLOCKED)));
        _games = new(session);
        // Nothing is polled while a game is played.
        AddUnsafe(_games.IsPlaying.SubscribeToChanges(isPlaying => shell.IsPolling.Value = !isPlaying));
    }

    ProfileData _profileData => _session.Player;

    /// <summary>Later features need what earlier ones have loaded.</summary>
    public async Task StartAsync()
    {
        await _location.AwaitAllowedAsync("application_initialize");
        _times.Report("startup_check_location");
        await _session.LoadAsync(_serverSettings.LoadAsync);
        PassOnConfiguration();
        _times.Report("update_common_config");
        await _session.LoadAsync(_player.LoadAsync);
        OnProfileInitialized();
        await _session.LoadAsync(_progress.LoadAsync);
        await _session.LoadAsync(_playerTournaments.LoadAsync);
        _times.Report("startup_tournaments_repository_initialized");
        _playerLeaderboards = AddUnsafe(new PlayerLeaderboards(_session, _playerTournaments));
        await _session.LoadAsync(_playerLeaderboards.LoadAsync);
        CreateActivities();
        OnLeaderboardsInitialized();
    }

    /// <summary>For features that aren't rebuilt yet.</summary>
    void PassOnConfiguration()
    {
        AddUnsafe(_serverSettings.Global.Subscribe(configuration => _configuration.globalConfiguration.Value = configuration));
        _configuration.tournamentAbGroupConfig.Value = _serverSettings.Tournaments;
        _configuration.adsAbGroupConfig.Value = _serverSettings.Ads;
        _configuration.miscAbGroupConfig.Value = _serverSettings.Misc;
    }

    void OnProfileInitialized()
    {
        ReportStep("startup_profile_init");
        CreateAdvertisementService();
        if (_serverSettings.WelcomePush is { } welcome) AddUnsafe(new WelcomePush(_session, welcome, _permission, _notifications));
        ReportPlayerToAnalytics();
        CreateNavigationCtx();
        CreateTournaments();
    }

    void OnLeaderboardsInitialized()
    {
        CreateApplicationScreensEntity();
        _times.Report("main_screen_loaded", AnalyticEventType.USER);
        var rateUs = AddUnsafe(new RateUsPm(_session, _serverSettings.Misc?.rateUs, _playerActivities.Finished, _permission));
        AddUnsafe(_menu.tryShowRateUsTrigger.Subscribe(() => _ = rateUs.AskAsync()));
        AddUnsafe(new ActiveModifiersPm(_player.Loaded.active_modifiers ?? []));
        AddUnsafe(new BlockedAccountPm(_session));
        OnFeaturesInitialized();
    }

    void OnFeaturesInitialized()
    {
        _location.CheckReturns();
        AddUnsafe(_onboarding.onboardingCompletedTrigger.SubscribeOneShot(CreateMenuScreenChain));
        _session.HasMenu = true;
        ReportStep("loading_screen_closed");
        ReportStep("startup_initialize_finished");
        _onboarding.onboardingCompleted.Value = true;
        _onboarding.onboardingCompletedTrigger.Notify();
    }

    void ReportStep(string step) => _times.Report(step);
}
