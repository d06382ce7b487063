/*
 * Brings a signed-in player from the first location check to the menu, then runs games and repeats
 * the location check when the application regains focus. The constructor creates the channels and
 * first features and asks for the location; the answer starts a chain of callbacks through shared
 * configuration, profile, tournaments and leaderboards to the menu. A stage starts the next one
 * only on success, so a refused location or a failed configuration load holds everything behind
 * it. Games and focus checks meet in applicationUpdateState, which is false during a game and
 * makes a focus check wait.
 */
using Velkor.Framework.RemoteConfig;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Core.Config;
using Velkor.Zentrix.Core.Data;
using Velkor.Zentrix.Core.Location;
using Velkor.Zentrix.Core.Profile;
using Velkor.Zentrix.Core.States.Channels;
using Velkor.Zentrix.Core.Storage;
using Velkor.Zentrix.Core.Wallet;
using Velkor.Zentrix.Games.Host;
using Velkor.Zentrix.Services.Ads;
using Velkor.Zentrix.Services.Analytics;
using Velkor.Zentrix.Services.Notifications;
using Velkor.Zentrix.Startup.Loading;
using Velkor.Zentrix.Tournaments.Activities;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Core.States;

/// <summary>
/// Everything that belongs to the signed-in player; it goes with them. The features are created in stages, since later ones
/// need what earlier ones have loaded. They don't know each other: they share channels, which are grouped by feature.
/// How each feature is put together stands in the other half of this class.
/// </summary>
public sealed partial class ProfileGamingState : BaseDisposable
{
    readonly Ctx _ctx;
    /// <summary>
    /// Comes in through Ctx, unlike the channel groups below, which the constructor creates and
    /// registers with AddUnsafe.
    /// </summary>
    readonly ProfileChannels _profile;
    readonly ProfileData _profileData;
    readonly ObservableList<string> _avatarsList;

    readonly AccountChannels _account;
    readonly ConfigurationChannels _configuration;
    readonly FeelChannels _feel;
    readonly AdsChannels _ads;
    readonly BrowserChannels _browser;
    readonly OnboardingChannels _onboarding;
    readonly MenuChainChannels _menu;
    readonly RewardChannels _rewards;
    readonly LeaderboardChannels _leaderboards;
    readonly LeaderboardsCtx _leaderboardsCtx;
    readonly ActivityResultsCtx _activityResultsCtx;
    readonly TournamentChannels _tournaments;
    readonly ScreenChannels _screens;
    readonly ReactiveEvent<LocationCheckData, Action<LocationCheckStatus>?> _checkLocationWithCallbackEvent;
    readonly ReactiveEvent<GameExecutionContext> _startGameEvent;

    /// <summary>
    /// Null until the first game. It is replaced with each new game and so isn't registered with
    /// AddUnsafe; OnDispose ends the last one.
    /// </summary>
    GameEntity? _gameEntity;
    bool _isLocationKnown;
    /// <summary>
    /// True from a focus check's request until an ALLOWED answer, so that further focus changes
    /// don't ask a second time.
    /// </summary>
    bool _checkLocationInProgress;
    /// <summary>
    /// The focus check that waits for a game to end; at most one is kept.
    /// </summary>
    IDisposable? _applicationUpdateEnabledSubscription;

    public readonly record struct Ctx
    {
        public required ProfileChannels profile { get; init; }
        public required AppMetadata appMetadata { get; init; }
        public required ReadOnlyObservableValue<StartupSettings> startupSettings { get; init; }
        public required ObservableValue<string?> profileAvatarImage { get; init; }

        /// <summary>Forgets an identity that the server doesn't know any more, and starts over; false when there is nothing to forget.</summary>
        public required Func<bool> tryStartOver { get; init; }

        /// <summary>
        /// The game host gets this trigger and the next one too, as the start and end of level
        /// loading.
        /// </summary>
        public required ReactiveTrigger showLoadingScreen { get; init; }
        public required ReactiveTrigger hideLoadingScreen { get; init; }
        public required ReactiveEvent<LoadingScreenType> setLoadingScreenType { get; init; }
        public required IExtendedKeyValueStorage localKeyValueStorage { get; init; }
        public required FirebaseRemoteConfigService remoteConfigService { get; init; }
        public required NotificationsService notificationsService { get; init; }
        public required AdvertisementService advertisementService { get; init; }
        public required IBalancePM BalancePM { get; init; }
        public required ZentrixAnalyticsService analytics { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public ProfileGamingState(Ctx ctx)
    {
        _ctx = ctx;
        _profile = ctx.profile;
        CreateScreenRoots();

        _account = AddUnsafe(new AccountChannels());
        _configuration = AddUnsafe(new ConfigurationChannels());
        _feel = AddUnsafe(new FeelChannels());
        _ads = AddUnsafe(new AdsChannels());
        _browser = AddUnsafe(new BrowserChannels());
        _onboarding = AddUnsafe(new OnboardingChannels());
        _menu = AddUnsafe(new MenuChainChannels());
        _rewards = AddUnsafe(new RewardChannels());
        _leaderboards = AddUnsafe(new LeaderboardChannels());
        _tournaments = AddUnsafe(new TournamentChannels());
        _screens = AddUnsafe(new ScreenChannels());
        _checkLocationWithCallbackEvent = AddUnsafe(new ReactiveEvent<LocationCheckData, Action<LocationCheckStatus>?>());
        _startGameEvent = AddUnsafe(new ReactiveEvent<GameExecutionContext>());
        // The helpers from here on run inside the constructor and can use only the fields assigned
        // above them: _avatarsList, for one, is still null in all three.
        _profileData = AddUnsafe(CreateProfileData());
        _leaderboardsCtx = CreateLeaderboardsCtx();
        _activityResultsCtx = AddUnsafe(CreateActivityResultsCtx());
        _avatarsList = AddUnsafe(new ObservableList<string>(Content.RemoteFakeImages.Images.Keys));

        ConnectHyperlinks();
        CreateGlobalConfigPm();
        CreateSoundsPm();
        CreateHapticsPm();
        CreateNotificationsRequestScreenEntity();
        CreateLocationEntity();
        AddUnsafe(_startGameEvent.Subscribe(CreateGameEntity));

        // Shown before the check is asked, because an answer that comes at once hides it again;
        // the other way round it would stay up.
        ctx.showLoadingScreen.Notify();
        CheckLocation("application_initialize", OnLocationChecked);
    }

    // The stages, in their order

    // A refused location is asked again when the player comes back, and answers here once more.
    void OnLocationChecked(LocationCheckStatus status)
    {
        // Returning here leaves the loading screen up and starts no stage. An ALLOWED answer runs
        // the whole chain below, so the startup request counts on getting only one.
        if (status != LocationCheckStatus.ALLOWED) return;
        _isLocationKnown = true;
        _ctx.hideLoadingScreen.Notify();
        ReportStep("startup_check_location");
        _configuration.updateGlobalConfigTrigger.Notify(OnCommonConfigLoaded);
    }

    void OnCommonConfigLoaded(bool isLoaded)
    {
        if (!isLoaded)
        {
            // The error screen gets the retry as its callback. The retry answers to this same
            // method, so repeated failures come back here, and the profile isn't created before a
            // load succeeds.
            _profile.showInternalErrorScreenEvent.Notify(() => _configuration.updateGlobalConfigTrigger.Notify(OnCommonConfigLoaded));
            return;
        }

        ReportStep("update_common_config");
        CreateProfilePm(initialized: Next(OnProfileInitialized));
    }

    void OnProfileInitialized()
    {
        ReportStep("startup_profile_init");
        CreateRemoteKeyValueStorage();
        CreateAdvertisementService();
        CreateAbGroupConfigPm();
        CreateInAppBrowserEntity();
        CreateWelcomePushPm();
        ReportPlayerToAnalytics();
        CreateNavigationCtx();
        CreateGameNotices();
        // Comes last because the trigger may fire during this call and run the later stages inside
        // it; anything placed below could then come after the menu is started.
        CreateTournamentsEntity(initialized: Next(OnTournamentsInitialized));
    }

    // The game events will create the leaderboards once there are any.
    void OnTournamentsInitialized()
    {
        ReportStep("startup_tournaments_repository_initialized");
        CreateLeaderboardsEntity(initialized: Next(OnLeaderboardsInitialized));
    }

    /// <summary>
    /// None of these features is given a trigger to report that it is ready, so the last stage
    /// follows directly.
    /// </summary>
    void OnLeaderboardsInitialized()
    {
        CreateApplicationScreensEntity();
        CreateRateUsEntity();
        CreateActiveModifiersPm();
        CreateActivitiesPm();
        CreateBlockedAccountPm();
        OnFeaturesInitialized();
    }

    void OnFeaturesInitialized()
    {
        // Subscribed only now, so a focus change during startup doesn't add a check to the one the
        // constructor asked for.
        AddUnsafe(App.Lifecycle.HasFocus.SubscribeToChanges(OnApplicationFocusStateChanged));
        // Must stand before the Notify at the end of this method, which is what starts the menu
        // chain.
        AddUnsafe(_onboarding.onboardingCompletedTrigger.SubscribeOneShot(CreateMenuScreenChain));
        _ctx.hideLoadingScreen.Notify();
        ReportStep("loading_screen_closed");
        ReportStep("startup_initialize_finished");
        // Set before the trigger, so that whoever the trigger wakes already reads true.
        _onboarding.onboardingCompleted.Value = true;
        _onboarding.onboardingCompletedTrigger.Notify();
    }

    /// <summary>A trigger that the feature of one stage gives when it is ready, and that starts the next stage once.</summary>
    ReactiveTrigger Next(Action stage)
    {
        // The subscription is in place before the feature receives the trigger, so a feature that
        // is ready while it is being created still starts its stage.
        var initialized = AddUnsafe(new ReactiveTrigger());
        AddUnsafe(initialized.SubscribeOneShot(stage));
        return initialized;
    }

    void ReportStep(string step) => _profile.ReportStep(_ctx.analytics, step, AnalyticEventType.SYSTEM);

    // Games

    /// <summary>Nothing is polled while a game is played. The host of a finished game stays until the next one.</summary>
    void CreateGameEntity(GameExecutionContext context)
    {
        // The previous host goes first, so two hosts don't exist side by side.
        _gameEntity?.Dispose();
        _profile.applicationUpdateState.Value = false;
        // The local keeps this very host for the continuation below; the field may hold a later
        // game by the time the task ends.
        var game = _gameEntity = new GameEntity(new()
        {
            GameExecutionContext = context,
            LevelLoadingStarted = _ctx.showLoadingScreen,
            LevelLoadingFinished = _ctx.hideLoadingScreen,
            CallHaptic = _feel.callHapticEvent,
            PlaySound = _feel.playSoundEvent,
            StopSound = _feel.stopSoundEvent,
            StopAllSounds = _feel.stopAllSounds,
            SoundsDisabled = _profileData.soundsDisabled,
            HapticsDisabled = _profileData.hapticsDisabled,
            TutorialStep = _profileData.tutorialStep,
            Analytics = _ctx.analytics,
            UiBuilderCtx = _ctx.UiBuilderCtx,
            NavigationCtx = _navigationCtx,
        });
        // Runs however the task ends, also by failure or cancellation, so a broken game doesn't
        // leave polling off. A task that has already ended is handled within this call.
        context.Task.ContinueWith(_ => OnGameEnded(game), TaskContinuationOptions.ExecuteSynchronously);
    }

    void OnGameEnded(GameEntity game)
    {
        // Only the current game may turn polling back on. If game A's task ends after game B has
        // started, A is no longer _gameEntity and polling stays off until B ends. With an outdated
        // version it stays off altogether.
        if (game == _gameEntity && !_profile.isVersionOutdated) _profile.applicationUpdateState.Value = true;
    }

    // The location is checked again whenever the player comes back, but not during a game

    void OnApplicationFocusStateChanged(bool hasFocus)
    {
        if (!hasFocus) return;
        // Drops a check that is still waiting, so coming back twice during one game leads to one
        // check after it, not two.
        _applicationUpdateEnabledSubscription?.Dispose();
        if (_profile.applicationUpdateState.Value) CheckLocationOnFocus();
        else _applicationUpdateEnabledSubscription = _profile.applicationUpdateState.SubscribeToChanges(_ =>
        {
            // Ends itself at the first change. The state was false when it subscribed, so that
            // change is the switch to true.
            _applicationUpdateEnabledSubscription?.Dispose();
            CheckLocationOnFocus();
        });
    }

    void CheckLocationOnFocus()
    {
        if (_checkLocationInProgress) return;
        // Set before asking, since an answer may come within the call; set afterwards, it would
        // overwrite that answer and block later checks.
        _checkLocationInProgress = true;
        // A refused check stays in progress: the location gate repeats it until it is allowed.
        CheckLocation("application_focused", status => _checkLocationInProgress = status != LocationCheckStatus.ALLOWED);
    }

    /// <summary>
    /// The callback may be called more than once for one request: first with a refusal, later with
    /// ALLOWED. Both callers are written for that.
    /// </summary>
    void CheckLocation(string source, Action<LocationCheckStatus> answered) =>
        _checkLocationWithCallbackEvent.Notify(new() { source = source, type = LocationCheckType.BY_IP, isHardCheck = true }, answered);

    protected override void OnDispose()
    {
        _gameEntity?.Dispose();
        _applicationUpdateEnabledSubscription?.Dispose();
    }
}
