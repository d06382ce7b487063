/*
 * Builds the services and notices that are shared by successive players, and swaps the one state
 * held in _profileEntityState. The constructor creates the shared channels first, then the
 * services that read them, and enters the initializing state last. When that state completes,
 * SwitchToGamingState prepares the remote configuration, whose ready flag leads to the gaming
 * state. The parts talk through ProfileChannels: authentication can ask for the initializing state
 * again, and an outdated version ends the current state and blocks further switches. Objects
 * passed to AddUnsafe belong to this entity, while the current state is disposed by hand.
 */
using Velkor.Framework.RemoteConfig;
using Velkor.Framework.Root;
using Velkor.Zentrix.Core.Config;
using Velkor.Zentrix.Core.Data;
using Velkor.Zentrix.Core.Profile;
using Velkor.Zentrix.Core.Profile.Api;
using Velkor.Zentrix.Core.Settings;
using Velkor.Zentrix.Core.Storage;
using Velkor.Zentrix.Core.Wallet;
using Velkor.Zentrix.Net.Api;
using Velkor.Zentrix.Net.Http;
using Velkor.Zentrix.Screens.Notices;
using Velkor.Zentrix.Services.Ads;
using Velkor.Zentrix.Services.Analytics;
using Velkor.Zentrix.Services.Notifications;
using Velkor.Zentrix.Startup.Loading;

namespace Velkor.Zentrix.Core.States;

/// <summary>
/// The heart of the program. It creates what outlives any signed-in player, and holds one state at a time: the initializing
/// one, which leads to a signed-in player, then the gaming one, which holds everything that is this player's.
/// </summary>
public sealed class ProfileEntity : BaseDisposable
{
    readonly Ctx _ctx;
    readonly ProfileChannels _profile;
    /// <summary>
    /// Follows authData as a plain string, with "" while nobody is signed in. The advertisement
    /// service and the notifications read it, and only OnIdentityChanged writes it.
    /// </summary>
    readonly ObservableValue<string> _userId;
    readonly PrefsKeyValueStorage _localKeyValueStorage;
    readonly NotificationsService _notificationsService;
    readonly ZentrixAnalyticsService _analytics;
    readonly BalancePM _balancePM;
    readonly AdvertisementService _advertisementService;
    readonly AuthenticationPm _authenticationPm;
    /// <summary>
    /// The service of the latest switch to the gaming state, kept so that the next switch can
    /// dispose it; null before the first one.
    /// </summary>
    FirebaseRemoteConfigService? _firebaseRemoteConfigService;
    /// <summary>
    /// Either the initializing state or the group around the gaming state. Null before the first
    /// state and once the version is outdated.
    /// </summary>
    IDisposable? _profileEntityState;

    public readonly record struct Ctx
    {
        public required AppMetadata appMetadata { get; init; }
        public required ReadOnlyObservableValue<StartupSettings> startupSettings { get; init; }
        public required TestAdScreenView testAdScreen { get; init; }
        public required ReactiveTrigger showLoadingScreen { get; init; }
        public required ReactiveTrigger hideLoadingScreen { get; init; }
        public required ReactiveEvent<LoadingScreenType> setLoadingScreenType { get; init; }
        public required ObservableValue<string?> profileAvatarImage { get; init; }
        public required ReactiveEvent<string> consoleCommandEvent { get; init; }
        public required ObservableValue<AbsoluteUrlData> absoluteUrl { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public ProfileEntity(Ctx ctx)
    {
        _ctx = ctx;
        // The order matters from here on: the Create methods read the fields directly, so each
        // field must be set before the first method that uses it. CreateAnalytics, for example,
        // needs both _profile and _localKeyValueStorage.
        _profile = AddUnsafe(new ProfileChannels());
        _userId = AddUnsafe(new ObservableValue<string>(""));
        _localKeyValueStorage = AddUnsafe(new PrefsKeyValueStorage());
        _notificationsService = AddUnsafe(new NotificationsService(new() { AbsoluteUrl = ctx.absoluteUrl }));
        _analytics = CreateAnalytics();
        _profile.ReportStep(_analytics, "startup_start_initialize", AnalyticEventType.USER);
        _balancePM = AddUnsafe(new BalancePM(new() { Analytics = _analytics }));
        _advertisementService = CreateAdvertisementService();

        // These handlers are connected before the parts below are built, so that an event raised
        // while one of them is being created isn't lost.
        AddUnsafe(_profile.onVersionOutdated.Subscribe(OnVersionOutdated));
        AddUnsafe(_profile.authData.Subscribe(OnIdentityChanged));
        AddUnsafe(_profile.closeApp.Subscribe(App.Lifecycle.Quit));

        AddUnsafe(new LocalizationPm(new()
        {
            language = _profile.language,
            consoleCommandEvent = ctx.consoleCommandEvent,
            notificationsService = _notificationsService,
        }));
        AddUnsafe(new InternetConnectionCheckerPm(new()
        {
            ApiUrl = Network.ProfileApiHost,
            CheckInternetConnectionEvent = _profile.checkInternetConnectionEvent,
        }));
        // The notices come before the parts that raise their events, such as the authentication,
        // so that a failure during a part's creation already has a screen to show it.
        CreateNotices();
        CreateProvisionConfigPm();
        _authenticationPm = CreateAuthenticationPm();
        CreateMandatoryUpdateEntity();
        CreateNotificationPm();
        // This must stay last. The state gets SwitchToGamingState as its callback, and the path
        // from there uses the services and _authenticationPm, which are all set by now.
        SwitchToInitializingState();
    }

    ContentStorage Content => _ctx.UiBuilderCtx.ContentStorage;

    NetworkSettings Network => Content.Settings.NetworkSettings;

    /// <summary>
    /// The state isn't handed to AddUnsafe, because it is replaced during the run, so it has to be
    /// ended here.
    /// </summary>
    protected override void OnDispose() => _profileEntityState?.Dispose();

    // The states

    void SwitchToInitializingState()
    {
        // Authentication also calls this, possibly after the version was found outdated; then no
        // state may start below the update screen.
        if (_profile.isVersionOutdated) return;
        // The old state goes before the new one is built, so that the two never listen to the
        // shared channels side by side.
        _profileEntityState?.Dispose();
        _profileEntityState = new ProfileInitializingState(new()
        {
            profile = _profile,
            showLoadingScreen = _ctx.showLoadingScreen,
            hideLoadingScreen = _ctx.hideLoadingScreen,
            setLoadingScreenType = _ctx.setLoadingScreenType,
            onCompleteState = SwitchToGamingState,
            analytics = _analytics,
        });
    }

    /// <summary>Makes the remote configuration ready for this player, then lets the game begin.</summary>
    void SwitchToGamingState()
    {
        // A later player gets a new service, so the one of the player before is ended first. The
        // initializing state stays in place meanwhile; only CreateProfileGamingState replaces it.
        _firebaseRemoteConfigService?.Dispose();
        // A new flag for each switch starts out false, so the readiness of an earlier service
        // can't start the game for this player.
        var repositoryInitialized = AddUnsafe(new ObservableValue<bool>());
        var remoteConfig = AddUnsafe(new FirebaseRemoteConfigService(new()
        {
            RemoteConfig = new FileRemoteConfig(Path.Combine(App.Storage.Root, "remote-config.json")),
            CacheExpiration = TimeSpan.Zero,
            ShowNoInternetConnectionScreenEvent = _profile.showNoInternetConnectionScreenEvent,
            FirebaseInitialized = _profile.firebaseInitialized,
            RepositoryInitialized = repositoryInitialized,
        }));
        _firebaseRemoteConfigService = remoteConfig;
        AddUnsafe(repositoryInitialized.Subscribe(isReady =>
        {
            // The version is checked again here, because it can be found outdated while the
            // configuration is still loading. Without this check a game would start after
            // OnVersionOutdated had cleared the state.
            if (isReady && !_profile.isVersionOutdated) CreateProfileGamingState(remoteConfig);
        }));
    }

    void CreateProfileGamingState(FirebaseRemoteConfigService remoteConfig)
    {
        _profileEntityState?.Dispose();
        // The gaming state borrows the channels, the storage and the services from here. They stay
        // in use after it is gone, so it must not dispose them.
        var state = new ProfileGamingState(new()
        {
            profile = _profile,
            appMetadata = _ctx.appMetadata,
            startupSettings = _ctx.startupSettings,
            profileAvatarImage = _ctx.profileAvatarImage,
            tryStartOver = TryStartOver,
            showLoadingScreen = _ctx.showLoadingScreen,
            hideLoadingScreen = _ctx.hideLoadingScreen,
            setLoadingScreenType = _ctx.setLoadingScreenType,
            localKeyValueStorage = _localKeyValueStorage,
            remoteConfigService = remoteConfig,
            notificationsService = _notificationsService,
            advertisementService = _advertisementService,
            BalancePM = _balancePM,
            analytics = _analytics,
            UiBuilderCtx = _ctx.UiBuilderCtx,
        });
        // The group ties the subscription to the state's life: when the next state takes over,
        // both go together, and a later deletion can't reach an old state.
        var group = new DisposableGroup();
        // A deleted account ends the state at once, while the group stays in _profileEntityState.
        // The group's own disposal then calls state.Dispose again, so that method has to bear a
        // second call.
        group.Add(_profile.accountDeletedTrigger.Subscribe(state.Dispose));
        group.Add(state);
        _profileEntityState = group;
    }

    /// <summary>The server doesn't know the stored player any more: a new guest begins behind the same loading screen.</summary>
    bool TryStartOver()
    {
        // False means that the stored identity was not forgotten and nothing changed here, so the
        // caller still has to deal with the refusal. On true the caller should stop its own work,
        // since another player is about to take over.
        if (!_authenticationPm.TryForgetStoredIdentity()) return false;
        _ctx.hideLoadingScreen.Notify();
        return true;
    }

    /// <summary>The update screen stays, and nothing runs below it any more.</summary>
    void OnVersionOutdated()
    {
        // The flag is set before anything is torn down, so that a switch asked for during the
        // disposal is already refused by the checks in both switching paths.
        _profile.isVersionOutdated = true;
        // ProvisionConfigPm and the pollers of the gaming state share this value, so one write
        // stops them together.
        _profile.applicationUpdateState.Value = false;
        _profileEntityState?.Dispose();
        _profileEntityState = null;
    }

    /// <summary>A signed-out player's stores stay open until the next one comes.</summary>
    void OnIdentityChanged(AuthenticationData? identity)
    {
        // A missing identity and an identity without an id both become "", which the next line
        // takes as signed out.
        _userId.Value = identity?.userId ?? "";
        // Passing "" on would move the storage and the analytics to a nameless player; by
        // returning here they keep the last real id.
        if (_userId.Value == "") return;
        _localKeyValueStorage.SetUserId(_userId.Value);
        _analytics.SetUserId(_userId.Value);
    }

    // What outlives the player

    ZentrixAnalyticsService CreateAnalytics() => AddUnsafe(new ZentrixAnalyticsService(new()
    {
        appMetadata = _ctx.appMetadata,
        isStartupAnalyticsCollect = true,
        firstSessionProcessed = _profile.firstSessionProcessed,
        tryTrackTutorialStep = _profile.tryTrackTutorialStep,
        firebaseInitialized = _profile.firebaseInitialized,
        keyValueStorage = _localKeyValueStorage,
    }));

    /// <summary>
    /// The test flag is worked out once, when the service is created, and nothing here changes it
    /// afterwards. Sounds are governed by the same value as the player's setting.
    /// </summary>
    AdvertisementService CreateAdvertisementService() => AddUnsafe(new AdvertisementService(new()
    {
        source = "iron_source",
        userId = _userId,
        testAdScreen = _ctx.testAdScreen,
        testAd = AddUnsafe(new ObservableValue<bool>(IsTestAdvertisingEnabled())),
        rewardedAdvertisementOpenedEvent = _profile.rewardedAdvertisementOpenedEvent,
        interstitialAdvertisementOpenedEvent = _profile.interstitialAdvertisementOpenedEvent,
        soundsDisabled = _profile.soundsDisabled,
    }));

    /// <summary>
    /// Develop and Stage give true, Production gives false. A new environment has to be added here,
    /// because an unlisted one throws and so stops the constructor of the whole entity.
    /// </summary>
    bool IsTestAdvertisingEnabled() => _ctx.appMetadata.Environment switch
    {
        EnvironmentType.Develop or EnvironmentType.Stage => true,
        EnvironmentType.Production => false,
        var other => throw new ArgumentOutOfRangeException(nameof(_ctx.appMetadata.Environment), other, null),
    };

    /// <summary>
    /// Each notice waits for its event in ProfileChannels, so a part can show a screen without
    /// knowing its entity. They are built here and not in a state, so they still work while states
    /// are being exchanged.
    /// </summary>
    void CreateNotices()
    {
        AddUnsafe(new InternalErrorScreenEntity(new()
        {
            ViewPrefab = Content.UIViews.InternalErrorScreenView,
            ShowScreen = _profile.showInternalErrorScreenEvent,
            CloseApp = _profile.closeApp,
            UiBuilderCtx = _ctx.UiBuilderCtx,
        }));
        AddUnsafe(new NoInternetConnectionScreenEntity(new()
        {
            ViewPrefab = Content.UIViews.NoInternetConnectionScreenView,
            ShowScreen = _profile.showNoInternetConnectionScreenEvent,
            UiBuilderCtx = _ctx.UiBuilderCtx,
        }));
        AddUnsafe(new DeletedAccountScreenEntity(new()
        {
            viewPrefab = Content.UIViews.DeletedAccountScreenView,
            showScreen = _profile.showDeletedAccountScreenEvent,
            UiBuilderCtx = _ctx.UiBuilderCtx,
        }));
        AddUnsafe(new BlockedAccountScreenEntity(new()
        {
            viewPrefab = Content.UIViews.BlockedAccountScreenView,
            contactUrl = Content.Settings.ExternalLinksSettings.helpUrl,
            showScreenTrigger = _profile.showBlockedScreenTrigger,
            analytics = _analytics,
            UiBuilderCtx = _ctx.UiBuilderCtx,
        }));
    }

    /// <summary>
    /// The client gets only a host and no authData, so the configuration can be asked for before
    /// anyone has signed in. Polling follows applicationUpdateState, which OnVersionOutdated turns
    /// off.
    /// </summary>
    void CreateProvisionConfigPm() => AddUnsafe(new ProvisionConfigPm(new()
    {
        provisionConfiguration = _profile.provisionConfiguration,
        updateProvisionConfigTrigger = _profile.updateProvisionConfigTrigger,
        updateOverTime = _profile.applicationUpdateState,
        provisionApiClient = AddUnsafe(new ProvisionApiClient(Network.TournamentApiHost)),
    }));

    /// <summary>
    /// Both clients use the same host, but only the profile client is given authData, as the other
    /// one serves to obtain an identity. The result flows back through authData, which runs
    /// OnIdentityChanged, and through SwitchToInitializingState when a start has to be repeated.
    /// </summary>
    AuthenticationPm CreateAuthenticationPm()
    {
        var api = new BaseApiCtx { ApiUrl = Network.ProfileApiHost };
        return AddUnsafe(new AuthenticationPm(new()
        {
            authData = _profile.authData,
            BalancePM = _balancePM,
            authenticateUserTrigger = _profile.authenticateUserTrigger,
            signInEvent = _profile.signInEvent,
            removeProfileEvent = _profile.removeProfileEvent,
            signOutTrigger = _profile.signOutTrigger,
            accountDeletedTrigger = _profile.accountDeletedTrigger,
            showDeletedAccountScreen = _profile.showDeletedAccountScreenEvent,
            switchToInitializingState = SwitchToInitializingState,
            showNoInternetConnectionScreenEvent = _profile.showNoInternetConnectionScreenEvent,
            showLoadingScreen = _ctx.showLoadingScreen,
            hideLoadingScreen = _ctx.hideLoadingScreen,
            setLoadingScreenType = _ctx.setLoadingScreenType,
            profileApiClient = AddUnsafe(new ProfileApiClient(api, _profile.authData)),
            apiClient = AddUnsafe(new AuthenticationApiClient(api)),
            analytics = _analytics,
        }));
    }

    /// <summary>
    /// Its onVersionOutdated is the trigger that the constructor has connected to
    /// OnVersionOutdated, so raising it ends the running state. The links for both stores are
    /// passed in.
    /// </summary>
    void CreateMandatoryUpdateEntity() => AddUnsafe(new MandatoryUpdateEntity(new()
    {
        mandatoryUpdateScreenView = Content.UIViews.MandatoryUpdateScreenView,
        provisionConfiguration = _profile.provisionConfiguration,
        requestMandatoryUpdateCheck = _profile.requestMandatoryUpdateCheck,
        continuousUpdateCheckAllowed = _profile.continuousUpdateCheckAllowed,
        onVersionOutdated = _profile.onVersionOutdated,
        androidStoreLink = Network.googlePlayLink,
        iosStoreLink = Network.appStoreLink,
        UiBuilderCtx = _ctx.UiBuilderCtx,
    }));

    /// <summary>
    /// This is the answering side of tryPromptUserForPushNotifications; the request screen of the
    /// gaming state is given the same event. UserId is "" while nobody is signed in.
    /// </summary>
    void CreateNotificationPm() => AddUnsafe(new NotificationsPm(new()
    {
        UserId = _userId,
        NotificationsDisabled = _profile.notificationsDisabled,
        NotificationsSystemPromptShown = _profile.notificationsSystemPromptShown,
        SystemNotificationsDisabled = _profile.systemNotificationsDisabled,
        TryPromptUserForPushNotifications = _profile.tryPromptUserForPushNotifications,
        NotificationsService = _notificationsService,
        AnalyticsService = _analytics,
    }));
}
