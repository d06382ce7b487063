/*
 * Puts together the features of one signed-in player. Most methods build one feature, fill its
 * context with shared values and events, and pass it to AddUnsafe, so that it ends with this
 * state. Features don't call each other: they meet in channel groups such as _tournaments, _menu
 * and _screens, where one raises an event and another listens. A context takes its references at
 * the moment of the call, so the remote storage, the advertisement service, the navigation context
 * and the leaderboard and activity contexts must exist before the features that receive them.
 */
using Velkor.Engine.Platform;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Core.Browser;
using Velkor.Zentrix.Core.Config;
using Velkor.Zentrix.Core.Data;
using Velkor.Zentrix.Core.Location;
using Velkor.Zentrix.Core.Profile;
using Velkor.Zentrix.Core.Profile.Api;
using Velkor.Zentrix.Core.RateUs;
using Velkor.Zentrix.Core.Settings;
using Velkor.Zentrix.Core.Storage;
using Velkor.Zentrix.Net.Api;
using Velkor.Zentrix.Screens.Hub;
using Velkor.Zentrix.Screens.Notices;
using Velkor.Zentrix.Services.Ads;
using Velkor.Zentrix.Services.Notifications;
using Velkor.Zentrix.Services.Notifications.Request;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Activities;
using Velkor.Zentrix.Tournaments.Data;
using Velkor.Zentrix.Tournaments.Leaderboards;

namespace Velkor.Zentrix.Core.States;

/// <summary>How the features are put together. A server failure of any of them shows the internal-error screen.</summary>
public sealed partial class ProfileGamingState
{
    /// <summary>
    /// Null until CreateRemoteKeyValueStorage has run. The welcome push, the tournaments, the
    /// application screens and the rating take the reference when they are built, so they must come
    /// later; null! keeps the compiler from warning about a wrong order.
    /// </summary>
    IKeyValueStorage _remoteKeyValueStorage = null!;
    /// <summary>
    /// Set by CreateAdvertisementService, and needed by CreateTournamentsEntity.
    /// </summary>
    ZentrixAdvertisementService _advertisement = null!;

    /// <summary>
    /// Set by CreateNavigationCtx, and needed by the tournaments, the leaderboards and the
    /// application screens.
    /// </summary>
    NavigationCtx _navigationCtx = null!;

    ContentStorage Content => _ctx.UiBuilderCtx.ContentStorage;

    NetworkSettings Network => Content.Settings.NetworkSettings;

    /// <summary>
    /// The roots are written into the UI context that the builders below pass on, so this has to
    /// run before a feature places a screen in one of them. ProfileEntity gives the same context to
    /// each gaming state, so a new player's roots replace the former ones.
    /// </summary>
    void CreateScreenRoots()
    {
        var ui = _ctx.UiBuilderCtx;
        ui.MainScreensRoot = Create("MainScreensRoot");
        ui.VfxScreensRoot = Create("VfxScreensRoot");
        ui.TutorialRoot = Create("TutorialScreensRoot");
        ui.WaitingScreenRoot = Create("WaitingScreenRoot");
        ui.ErrorPopupsRoot = Create("ErrorPopupsRoot");

        Node Create(string name) => AttachComponent(ui.UiRoot.CreateSubRoot(name));
    }

    /// <summary>
    /// These values are not new: they are the very objects from ProfileChannels, the entity's
    /// context and BalancePM. A change made through _profileData is therefore seen by the
    /// longer-lived services too, and the values stay when this state ends.
    /// </summary>
    ProfileData CreateProfileData() => new()
    {
        avatarImage = _ctx.profileAvatarImage,
        firstSessionProcessed = _profile.firstSessionProcessed,
        notificationsDisabled = _profile.notificationsDisabled,
        hapticsDisabled = _profile.hapticsDisabled,
        soundsDisabled = _profile.soundsDisabled,
        BalanceData = _ctx.BalancePM.BalanceData,
    };

    /// <summary>
    /// Only the terms and the legal text have an address of their own on Android; help and the
    /// privacy policy are the same everywhere. On any other device showTerms opens termsUrl.
    /// </summary>
    void ConnectHyperlinks()
    {
        var links = Content.Settings.ExternalLinksSettings;
        var isAndroid = App.Device.Kind == DeviceKind.Android;
        Connect(_browser.showHelp, links.helpUrl);
        Connect(_browser.showPrivacyPolicy, links.privacyPolicyUrl);
        Connect(_browser.showTerms, isAndroid ? links.termsUrlAndroid : links.termsUrl);
        Connect(_browser.showLegal, isAndroid ? links.legalUrlAndroid : links.legalUrl);

        // The address is fixed when the trigger is connected. It is opened by the device, not by
        // the in-app browser, which listens to openWebView.
        void Connect(ReactiveTrigger trigger, string address) =>
            AddUnsafe(trigger.Subscribe(() => App.Device.OpenAddress(address)));
    }

    /// <summary>
    /// Provides the globalConfiguration that the profile, the test groups, the welcome push and the
    /// tournaments read. Regular updates run only while applicationUpdateState is true.
    /// </summary>
    void CreateGlobalConfigPm() => AddUnsafe(new GlobalConfigPm(new()
    {
        configuration = _configuration.globalConfiguration,
        updateConfigurationTrigger = _configuration.updateGlobalConfigTrigger,
        updateConfigurationOverTime = _profile.applicationUpdateState,
        apiClient = AddUnsafe(new GlobalConfigApiClient(Network.TournamentApiHost, _profile.authData)),
    }));

    /// <summary>
    /// Needs _profileData first. soundsDisabled is the object that the advertisement service also
    /// holds, so one switch governs both.
    /// </summary>
    void CreateSoundsPm() => AddUnsafe(new SoundsPm(new()
    {
        soundsDisabled = _profileData.soundsDisabled,
        playSound = _feel.playSoundEvent,
        stopSound = _feel.stopSoundEvent,
        stopAllSounds = _feel.stopAllSounds,
        keyValueStorage = _ctx.localKeyValueStorage,
    }));

    /// <summary>
    /// The setting is kept in the local storage, which ProfileEntity points to the player's id at
    /// sign-in, so players on one device don't share it.
    /// </summary>
    void CreateHapticsPm() => AddUnsafe(new HapticsPm(new()
    {
        callHaptic = _feel.callHapticEvent,
        hapticsDisabled = _profileData.hapticsDisabled,
        keyValueStorage = _ctx.localKeyValueStorage,
    }));

    /// <summary>
    /// The screen can be asked for in two ways, through the profile's event or through the
    /// onboarding's. The system prompt itself is requested through
    /// tryPromptUserForPushNotifications, which NotificationsPm in ProfileEntity is given as well.
    /// </summary>
    void CreateNotificationsRequestScreenEntity() => AddUnsafe(new NotificationsRequestScreenEntity(new()
    {
        ViewPrefab = Content.UIViews.NotificationsRequestScreenView,
        ShowNotificationsRequestScreenEvent = _profile.showNotificationsRequestScreenEvent,
        TryShowNotificationsRequiredScreen = _onboarding.tryShowNotificationsRequiredScreen,
        NotificationsDisabled = _profileData.notificationsDisabled,
        TryPromptUserForPushNotifications = _profile.tryPromptUserForPushNotifications,
        NotificationsService = _ctx.notificationsService,
        UiBuilderCtx = _ctx.UiBuilderCtx,
    }));

    /// <summary>
    /// A check is asked for through _checkLocationWithCallbackEvent, which the tournaments hold
    /// too, so a game can be made to wait for the answer.
    /// </summary>
    void CreateLocationEntity() => AddUnsafe(new LocationEntity(new()
    {
        viewTemplate = Content.UIViews.LocationCheckView,
        locationApiHost = Network.GeolocationApiHost,
        authData = _profile.authData,
        checkLocationWithCallbackEvent = _checkLocationWithCallbackEvent,
        showNoInternetConnectionScreenEvent = _profile.showInternalErrorScreenEvent,
        keyValueStorage = _ctx.localKeyValueStorage,
        analytics = _ctx.analytics,
        UiBuilderCtx = _ctx.UiBuilderCtx,
        identityRefused = () => !_isLocationKnown && _ctx.tryStartOver(),
    }));

    /// <summary>Loads the player's profile.</summary>
    void CreateProfilePm(ReactiveTrigger initialized) => AddUnsafe(new ProfilePm(new()
    {
        BalancePM = _ctx.BalancePM,
        authData = _profile.authData,
        configuration = _configuration.globalConfiguration,
        showNoInternetConnectionScreenEvent = _profile.showInternalErrorScreenEvent,
        avatarsList = _avatarsList,
        profileData = _profileData,
        repositoryInitialized = initialized,
        repositoryInitializedState = AddUnsafe(new ObservableValue<bool>()),
        signUpEvent = _account.signUpEvent,
        sendEmailCodeEvent = _account.sendEmailCodeEvent,
        forgotPasswordEvent = _account.forgotPasswordEvent,
        resetPasswordEvent = _account.resetPasswordEvent,
        changePasswordEvent = _account.changePasswordEvent,
        changeNameEvent = _account.changeNameEvent,
        changeAvatarEvent = _account.changeAvatarEvent,
        completeTutorialStep = _onboarding.completeTutorialStepTrigger,
        profileApiClient = CreateProfileApiClient(),
        analytics = _ctx.analytics,
        appMetadata = _ctx.appMetadata,
    }));

    /// <summary>
    /// Each call creates a client that this state owns, so a feature never has to dispose its own.
    /// The clients share authData itself rather than a value read from it.
    /// </summary>
    ProfileApiClient CreateProfileApiClient() =>
        AddUnsafe(new ProfileApiClient(new() { ApiUrl = Network.ProfileApiHost }, _profile.authData));

    /// <summary>
    /// Works on the customProperties of _profileData, the object that ProfilePm is given too, with
    /// the local storage beside it. Its result goes into the field, because several later features
    /// need it.
    /// </summary>
    void CreateRemoteKeyValueStorage() => _remoteKeyValueStorage = AddUnsafe(new RemoteKeyValueStorage(new()
    {
        profileCustomProperties = _profileData.customProperties,
        localStorage = _ctx.localKeyValueStorage,
        profileApiClient = CreateProfileApiClient(),
    }));

    /// <summary>
    /// Wraps the advertisement service that outlives the player and adds what belongs to this one:
    /// the pass, the views and the revenue. Both services hold the same two opened events, so an
    /// advertisement reported by one reaches the listeners of the other.
    /// </summary>
    void CreateAdvertisementService() => _advertisement = AddUnsafe(new ZentrixAdvertisementService(new()
    {
        advertisementSettings = Content.Settings.AdvertisementSettings,
        apiHost = Network.ProfileApiHost,
        authData = _profile.authData,
        tournamentPassId = CreatePassId(),
        advertisement = _ctx.advertisementService,
        adsViewed = _profileData.adsViewed,
        lifetimeAdsRevenue = _profileData.lifetimeAdsRevenue,
        rewardedAdvertisementOpenedEvent = _profile.rewardedAdvertisementOpenedEvent,
        interstitialAdvertisementOpenedEvent = _profile.interstitialAdvertisementOpenedEvent,
        multipleAdsShowScreenData = _ads.multipleAdsShowScreenData,
        showMultipleAdsShowScreenCommand = _ads.showMultipleAdsShowScreenCommand,
        closeMultipleAdsShowScreenCommand = _ads.closeMultipleAdsShowScreenCommand,
        manuallyCloseMultipleAdsShowScreenCommand = _ads.manuallyCloseMultipleAdsShowScreenCommand,
        showNoAdsScreenCommand = _ads.showNoAdsScreenCommand,
        showNoAdsScreenWithRetryEvent = _ads.showNoAdsScreenWithRetryEvent,
        showWarningAdsScreenWithRetryEvent = _ads.showWarningAdsScreenWithRetryEvent,
        showNoInternetConnectionScreenEvent = _profile.showInternalErrorScreenEvent,
        analytics = _ctx.analytics,
    }));

    /// <summary>
    /// The advertisements need only the id of the pass, so it is copied into a value of its own
    /// that follows the pass. Without a pass the id is null.
    /// </summary>
    ObservableValue<string?> CreatePassId()
    {
        var passId = AddUnsafe(new ObservableValue<string?>());
        AddUnsafe(_profileData.AllTournamentsCtx.TournamentPass.Subscribe(pass => passId.Value = pass?.passId));
        return passId;
    }

    /// <summary>
    /// Brings the player's test groups together with the global and the remote configuration. The
    /// tournaments use its tournament and advertisement settings, and the rating uses the misc
    /// ones. The remote service is ready by now, because ProfileEntity creates this state only
    /// after its ready flag.
    /// </summary>
    void CreateAbGroupConfigPm() => AddUnsafe(new AbGroupConfigPm(new()
    {
        globalConfiguration = _configuration.globalConfiguration,
        coreTournamentAbTestGroup = _profileData.coreTournamentAbTestGroup,
        coreAdsAbTestGroup = _profileData.coreAdsAbTestGroup,
        tournamentAbGroupConfig = _configuration.tournamentAbGroupConfig,
        adsAbGroupConfig = _configuration.adsAbGroupConfig,
        miscAbGroupConfig = _configuration.miscAbGroupConfig,
        dailyBonusAbTestGroup = _profileData.dailyBonusAbTestGroup,
        welcomePushAbTestGroup = _profileData.welcomePushAbTestGroup,
        miscAbTestGroup = _profileData.miscAbTestGroup,
        dailyQuestAbTestGroup = _profileData.dailyQuestAbTestGroup,
        firebaseRemoteConfigService = _ctx.remoteConfigService,
        remoteConfigSettings = Content.Settings.RemoteConfigSettings,
        analytics = _ctx.analytics,
    }));

    /// <summary>
    /// Serves pages shown inside the program. When the player closes one by hand,
    /// onWebViewManuallyClosedTrigger tells whoever opened it, apart from a close requested through
    /// closeWebView.
    /// </summary>
    void CreateInAppBrowserEntity() => AddUnsafe(new InAppBrowserEntity(new()
    {
        viewTemplate = Content.UIViews.InAppBrowserScreenView,
        openWebView = _browser.openWebView,
        closeWebView = _browser.closeWebView,
        onWebViewManuallyClosedTrigger = _browser.onWebViewManuallyClosedTrigger,
        UiBuilderCtx = _ctx.UiBuilderCtx,
    }));

    /// <summary>
    /// Receives the local and the remote storage, so CreateRemoteKeyValueStorage has to run first.
    /// The test group and the global configuration are passed as values to watch, so they may be
    /// filled in later.
    /// </summary>
    void CreateWelcomePushPm() => AddUnsafe(new WelcomePushPm(new()
    {
        notificationsSystemPromptShown = _profile.notificationsSystemPromptShown,
        notificationsDisabled = _profileData.notificationsDisabled,
        welcomePushAbTestGroup = _profileData.welcomePushAbTestGroup,
        globalConfiguration = _configuration.globalConfiguration,
        localKeyValueStorage = _ctx.localKeyValueStorage,
        remoteKeyValueStorage = _remoteKeyValueStorage,
        notificationsService = _ctx.notificationsService,
        analytics = _ctx.analytics,
    }));

    /// <summary>
    /// The analytics service outlives this player, but these subscriptions end with the state, so a
    /// former player's values can't overwrite those of the next. The user id is missing here
    /// because ProfileEntity.OnIdentityChanged sets it.
    /// </summary>
    void ReportPlayerToAnalytics()
    {
        var (player, balance, analytics) = (_profileData, _profileData.BalanceData, _ctx.analytics);
        AddUnsafe(player.name.Subscribe(analytics.SetNickname));
        AddUnsafe(player.avatarImage.Subscribe(analytics.SetAvatarImage));
        AddUnsafe(balance.GemsBalance.Subscribe(analytics.SetGemsBalance));
        AddUnsafe(balance.HardBalance.Balance.Subscribe(analytics.SetHardBalance));
        AddUnsafe(player.gamesCount.Subscribe(analytics.SetGamesCount));
        AddUnsafe(player.sessionNum.Subscribe(analytics.SetSessionNum));
        AddUnsafe(player.payer.Subscribe(analytics.SetPayerFlag));
        AddUnsafe(player.cheater.Subscribe(analytics.SetCheaterFlag));
        AddUnsafe(player.paymentsSum.Subscribe(analytics.SetPaymentsSum));
        AddUnsafe(player.withdrawSum.Subscribe(analytics.SetWithdrawSum));
        AddUnsafe(player.adsViewed.Subscribe(analytics.SetAdsViewed));
        AddUnsafe(player.lifetimeAdsRevenue.Subscribe(analytics.SetUserLifetimeAdsRevenue));
        AddUnsafe(player.coreTournamentAbTestGroup.Subscribe(analytics.SetTournamentAbTestGroup));
        AddUnsafe(player.coreAdsAbTestGroup.Subscribe(analytics.SetAdsAbTestGroup));
        AddUnsafe(player.onboardingABGroup.Subscribe(analytics.SetOnboardingAbTestGroup));
        // The configuration may still be null, and then the tier id is reported as null.
        AddUnsafe(_configuration.globalConfiguration.Subscribe(configuration => analytics.SetTierId(configuration?.tierId)));
    }

    /// <summary>
    /// The features share this one context, and with it one input blocker, so they block the same
    /// view through the same service instead of competing with separate ones.
    /// </summary>
    void CreateNavigationCtx() => _navigationCtx = AddUnsafe(new NavigationCtx
    {
        InputBlockerService = new InputBlockerService(new() { BlockInputView = _ctx.UiBuilderCtx.BlockInputView }),
        ShowInternalErrorScreenEvent = _profile.showInternalErrorScreenEvent,
    });

    /// <summary>
    /// The tournaments raise these two events and the entities here show the screens. Both sides
    /// must use the same event object from _tournaments, or the notice would never appear.
    /// </summary>
    void CreateGameNotices()
    {
        AddUnsafe(new GameNotConnectionScreenEntity(new()
        {
            viewPrefab = Content.UIViews.GameNotConnectionScreenView,
            showScreen = _tournaments.showGameNotConnectionScreenEvent,
            UiBuilderCtx = _ctx.UiBuilderCtx,
        }));
        AddUnsafe(new GameRefusedScreenEntity(new()
        {
            viewPrefab = Content.UIViews.GameRefusedScreenView,
            showScreen = _tournaments.showGameRefusedScreen,
            UiBuilderCtx = _ctx.UiBuilderCtx,
        }));
    }

    /// <summary>
    /// Run this after the remote storage, the advertisement service and the navigation context have
    /// been created, since all three are read here. The caller supplies the trigger that announces
    /// the loaded repository, and can wait for it before going on. Failures go to the
    /// internal-error event, although the member is named after the internet connection.
    /// </summary>
    void CreateTournamentsEntity(ReactiveTrigger initialized) => AddUnsafe(new MultipassTournamentsEntity(new()
    {
        GlobalConfiguration = _configuration.globalConfiguration,
        BalancePM = _ctx.BalancePM,
        TournamentApiHost = Network.TournamentApiHost,
        ProfileApiClient = CreateProfileApiClient(),
        OnboardingIgnoreAds = _onboarding.onboardingIgnoreAds,
        AuthData = _profile.authData,
        NoAds = _profileData.Inventory.NoAds,
        GamesCount = _profileData.gamesCount,
        ClaimExperienceCommand = _rewards.claimExperienceCommand,
        ClaimExperiencePercentCommand = _rewards.claimExpPercentCommand,
        MatchmakingDivision = _profileData.matchmakingDivision,
        Games = _profileData.games,
        AllTournamentsCtx = _profileData.AllTournamentsCtx,
        RepositoryInitialized = initialized,
        UpdateRepository = _tournaments.updateTournaments,
        UpdateRepositoryOverTime = _profile.applicationUpdateState,
        RepositoryUpdated = _tournaments.tournamentsRepositoryUpdated,
        CreateOrUpdateTournamentCommand = _tournaments.createOrUpdateTournamentCommand,
        TournamentGameCompleteWithScoreEvent = _tournaments.tournamentGameCompleteWithScoreEvent,
        TournamentGameCompleteWithMedalsRewardEvent = _tournaments.tournamentGameCompleteWithMedalsRewardEvent,
        StartNewTournamentParticipationCommand = _tournaments.startNewTournamentParticipationCommand,
        StartGameEvent = _startGameEvent,
        ShowTournamentParticipationResultScreenCommand = _tournaments.showTournamentParticipationResultScreenCommand,
        ShowNoMoneyScreenCommand = _tournaments.showNoMoneyScreenCommand,
        ShowGameNotConnectionScreenEvent = _tournaments.showGameNotConnectionScreenEvent,
        ShowNoInternetConnectionScreenEvent = _profile.showInternalErrorScreenEvent,
        ShowGameRefusedScreen = _tournaments.showGameRefusedScreen,
        SetLoadingScreenType = _ctx.setLoadingScreenType,
        ShowLoadingScreen = _ctx.showLoadingScreen,
        HideLoadingScreen = _ctx.hideLoadingScreen,
        GameFinishTrigger = _tournaments.gameFinishTrigger,
        TournamentAbGroupConfig = _configuration.tournamentAbGroupConfig,
        AdsAbGroupConfig = _configuration.adsAbGroupConfig,
        Advertisement = _advertisement,
        Analytics = _ctx.analytics,
        RemoteKeyValueStorage = _remoteKeyValueStorage,
        ShowWaitingScreen = _screens.showWaitingScreen,
        HideWaitingScreen = _screens.hideWaitingScreen,
        CheckLocationWithCallbackEvent = _checkLocationWithCallbackEvent,
        TryClaimAllParticipations = _tournaments.tryClaimAllParticipations,
        // Players have no levels yet.
        PlayerLevel = AddUnsafe(new ObservableValue<uint>()),
        NavigationCtx = _navigationCtx,
    }));

    /// <summary>
    /// The context is returned, not stored here: the caller has to put it into _leaderboardsCtx
    /// before the leaderboards, the activities and the application screens are built.
    /// </summary>
    LeaderboardsCtx CreateLeaderboardsCtx()
    {
        // Follows the signed-in player's id and falls back to "" when there is none, so readers
        // never meet null. ActivitiesPm uses this same value as its UserId.
        var playerId = AddUnsafe(new ObservableValue<string>(""));
        AddUnsafe(_profile.authData.Subscribe(player => playerId.Value = player?.userId ?? ""));
        return new()
        {
            PlayerId = playerId,
            PlayerName = _profileData.name,
            PlayerAvatarImage = _profileData.avatarImage,
            LeaderboardParticipations = _profileData.leaderboardParticipations,
            LeaderboardActivities = _profileData.leaderboardActivities,
            UpdateLeaderboardsRepository = _leaderboards.updateLeaderboards,
            LeaderboardsRepositoryUpdated = _leaderboards.leaderboardsRepositoryUpdated,
            UpdateLeaderboardsOverTime = _profile.applicationUpdateState,
            UpdateLeaderboardPlacementsCommand = _leaderboards.updateLeaderboardPlacementsCommand,
            UpdateGameScoreParticipationsAfterGame = _tournaments.tournamentGameCompleteWithScoreEvent,
            ShowLeaderboardViewCommand = _leaderboards.showLeaderboardViewCommand,
            TryClaimAllLeaderboards = _leaderboards.tryClaimAllLeaderboards,
        };
    }

    /// <summary>
    /// Only bundles existing values and events, so there is nothing to dispose. As with the
    /// leaderboards, the result must be in _activityResultsCtx before the activities and the
    /// application screens are built.
    /// </summary>
    ActivityResultsCtx CreateActivityResultsCtx() => new()
    {
        HistoryActivities = _profileData.historyActivities,
        ShowActivityDetailsEvent = _screens.showActivityDetailsEvent,
        TryToShowActivitiesResult = _menu.tryToShowActivitiesResult,
        ActivitiesResultsShown = _menu.activitiesResultsShown,
    };

    /// <summary>
    /// Needs the leaderboard and the navigation contexts. It gets the combined tournaments from the
    /// profile data, the same object that the tournaments entity receives, and announces its loaded
    /// repository through the caller's trigger.
    /// </summary>
    void CreateLeaderboardsEntity(ReactiveTrigger initialized) => AddUnsafe(new LeaderboardsEntity(new()
    {
        apiHost = Network.TournamentApiHost,
        BalancePM = _ctx.BalancePM,
        authData = _profile.authData,
        combinedTournaments = _profileData.AllTournamentsCtx.CombinedTournaments,
        leaderboardActivities = _profileData.leaderboardActivities,
        activeGameScoreLeaderboard = _profileData.activeGameScoreLeaderboard,
        activeMedalsLeaderboard = _profileData.activeMedalsLeaderboard,
        repositoryInitialized = initialized,
        analytics = _ctx.analytics,
        LeaderboardsCtx = _leaderboardsCtx,
        NavigationCtx = _navigationCtx,
    }));

    /// <summary>
    /// Gets whole channel groups instead of single events, because the menu screens touch most
    /// features. It comes after the remote storage and the three contexts it is given.
    /// </summary>
    void CreateApplicationScreensEntity() => AddUnsafe(new ApplicationScreensEntity(new()
    {
        profile = _profile,
        profileData = _profileData,
        configuration = _configuration,
        tournaments = _tournaments,
        ads = _ads,
        screens = _screens,
        startupSettings = _ctx.startupSettings,
        localKeyValueStorage = _ctx.localKeyValueStorage,
        remoteKeyValueStorage = _remoteKeyValueStorage,
        analytics = _ctx.analytics,
        UiBuilderCtx = _ctx.UiBuilderCtx,
        NavigationCtx = _navigationCtx,
        LeaderboardsCtx = _leaderboardsCtx,
        ActivityResultsCtx = _activityResultsCtx,
    }));

    /// <summary>
    /// Works with the remote storage, so CreateRemoteKeyValueStorage must have run. The request to
    /// show the rating comes through tryShowRateUsTrigger, and rateUsScreenCompleteTrigger reports
    /// that it is over, so that the menu can go on.
    /// </summary>
    void CreateRateUsEntity() => AddUnsafe(new RateUsEntity(new()
    {
        rateUsScreenViewTemplate = Content.UIViews.RateUsScreenView,
        rateUsFeedbackScreenViewTemplate = Content.UIViews.RateUsFeedbackScreenView,
        rateUsFeedbackSentScreenViewTemplate = Content.UIViews.RateUsFeedbackSentScreenView,
        rateUsStoreFeedbackSentScreenViewTemplate = Content.UIViews.RateUsStoreFeedbackSentScreenView,
        apiClient = CreateProfileApiClient(),
        showNoInternetConnectionScreenEvent = _profile.showInternalErrorScreenEvent,
        networkSettings = Network,
        onboardingCompleted = _onboarding.onboardingCompleted,
        tutorialThirdGameScreenShown = _onboarding.onboardingCompleted,
        miscAbGroupConfig = _configuration.miscAbGroupConfig,
        historyActivities = _profileData.historyActivities,
        tryShowRateUsTrigger = _menu.tryShowRateUsTrigger,
        rateUsScreenCompleteTrigger = _menu.rateUsScreenCompleteTrigger,
        nickname = _profileData.name,
        avatarImage = _profileData.avatarImage,
        keyValueStorage = _remoteKeyValueStorage,
        analytics = _ctx.analytics,
        UiBuilderCtx = _ctx.UiBuilderCtx,
    }));

    /// <summary>
    /// Rewards add or extend a modifier through the command, and the inventory's own
    /// ActiveModifiers object holds the result, so its readers need no further event.
    /// </summary>
    void CreateActiveModifiersPm() => AddUnsafe(new ActiveModifiersPm(new()
    {
        activeModifiers = _profileData.Inventory.ActiveModifiers,
        addOrUpdateModifierCommand = _rewards.addOrUpdateModifierCommand,
    }));

    /// <summary>
    /// Unlike the other builders it reads a member of _leaderboardsCtx at once, so that context
    /// must be set before this call. TryClaimAllParticipations is the same object that the
    /// tournaments entity receives.
    /// </summary>
    void CreateActivitiesPm() => AddUnsafe(new ActivitiesPm(new()
    {
        UserId = _leaderboardsCtx.PlayerId,
        TournamentParticipations = _profileData.AllTournamentsCtx.TournamentsParticipations,
        TournamentParticipationActivities = _profileData.tournamentParticipationActivities,
        TryClaimAllParticipations = _tournaments.tryClaimAllParticipations,
        UiBuilderCtx = _ctx.UiBuilderCtx,
        LeaderboardsCtx = _leaderboardsCtx,
        ActivityResultsCtx = _activityResultsCtx,
    }));

    /// <summary>
    /// Only the decision is made here. The screen belongs to ProfileEntity, which listens to the
    /// same trigger, so it can stay when this player's state has ended.
    /// </summary>
    void CreateBlockedAccountPm() => AddUnsafe(new BlockedAccountPm(new()
    {
        profileData = _profileData,
        profileApiClient = CreateProfileApiClient(),
        applicationUpdateState = _profile.applicationUpdateState,
        showBlockedAccountScreenTrigger = _profile.showBlockedScreenTrigger,
    }));

    /// <summary>
    /// Receives the menu and screen channels whole, as it joins steps that are otherwise separate:
    /// the activity results and the rating report their end through _menu.
    /// </summary>
    void CreateMenuScreenChain() => AddUnsafe(new MenuScreenChain(_menu, _screens, _profile.applicationUpdateState));
}
