/*
 * Builds the tournament objects in stages and joins them through shared collections, commands and
 * triggers. The constructor creates MultipassTournamentsPm; its trigger leads to
 * OnTournamentPmInitialized, which adds the selection of active tournaments and the game object.
 * The trigger of the game object leads to OnTournamentGamePmInitialized, which adds the claims,
 * announces readiness and adds the selector. The behaviour lies in which instance goes where, so
 * passing a wrong one of the same type breaks a link that the compiler doesn't check.
 */
using Velkor.Zentrix.Account.Api;
using Velkor.Zentrix.Ads;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Location;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sessions.Analytics;
using Velkor.Zentrix.Sessions.Storage;
using Velkor.Zentrix.Sessions.Wallet;
using Velkor.Zentrix.Tournaments.Api;
using Velkor.Zentrix.Tournaments.Data;
using Velkor.Zentrix.Tournaments.Repository;

namespace Velkor.Zentrix.Tournaments;

/// <summary>All of the tournaments: first what the server has, then the games in them, their prizes, and the list to choose from.</summary>
public sealed class MultipassTournamentsEntity : BaseDisposable
{
    readonly Ctx _ctx;
    /// <summary>
    /// One instance over the session's server, shared by MultipassTournamentsPm, the game object
    /// and the claims.
    /// </summary>
    readonly MultipassTournamentsApiClient _apiClient;

    /// <summary>
    /// Joins the game to the stored tournaments: MultipassTournamentGamePm executes it with a
    /// server response and waits for the operation to bring back a participation, and
    /// MultipassTournamentsPm is given the same instance. With two separate instances the game
    /// would wait for an answer to a command that the other side doesn't hear.
    /// </summary>
    readonly ObservableCommand<CreateOrUpdateMultipassTournamentParticipationFromResponseOperation.ObservableOperation>
        _createOrUpdateTournamentParticipationFromResponseCommand;

    /// <summary>
    /// Passed on to the parts as it is, though some names change on the way: AdsAbGroupConfig
    /// becomes AdsGroupConfig and Advertisement becomes AdvertisementService in the context of the
    /// game.
    /// </summary>
    public readonly record struct Ctx
    {
        public required ReadOnlyObservableValue<GlobalConfiguration?> GlobalConfiguration { get; init; }
        public required IBalancePM BalancePM { get; init; }
        public required Session Session { get; init; }
        public required ProfileApiClient ProfileApiClient { get; init; }
        public required ReadOnlyObservableValue<bool> OnboardingIgnoreAds { get; init; }
        public required ObservableValue<uint> NoAds { get; init; }
        public required ObservableValue<uint> GamesCount { get; init; }
        public required ObservableCommand<uint> ClaimExperienceCommand { get; init; }
        public required PlayerProgress Progress { get; init; }
        public required ReadOnlyObservableValue<MatchmakingDivision?> MatchmakingDivision { get; init; }
        public required ObservableList<GameData> Games { get; init; }
        /// <summary>
        /// Holds the collections through which the stages meet. TournamentsParticipations goes to
        /// MultipassTournamentsPm and the claims, CombinedTournaments to the active selection and
        /// the selector, AllTournaments to the selector and the game.
        /// </summary>
        public required AllTournamentsCtx AllTournamentsCtx { get; init; }

        /// <summary>Everything is there but the list of entries, which comes at once after it.</summary>
        public required ReactiveTrigger RepositoryInitialized { get; init; }

        public required ReactiveTrigger UpdateRepository { get; init; }
        public required ReadOnlyObservableValue<bool> UpdateRepositoryOverTime { get; init; }
        /// <summary>
        /// Given to MultipassTournamentsPm and to the claims, which repeat their unanswered
        /// requests when it fires.
        /// </summary>
        public required ReactiveTrigger RepositoryUpdated { get; init; }

        public required ObservableCommand<CreateOrUpdateMultipassTournamentOperation.ObservableOperation>
            CreateOrUpdateTournamentCommand { get; init; }

        public required ReactiveEvent<TournamentInfoData, uint> TournamentGameCompleteWithScoreEvent { get; init; }
        public required ReactiveEvent<GameData, uint> TournamentGameCompleteWithMedalsRewardEvent { get; init; }
        /// <summary>
        /// Subscribed to only after the game object has settled a leftover pass; a command executed
        /// before that starts nothing.
        /// </summary>
        public required ReadOnlyObservableCommand<TournamentInfoData> StartNewTournamentParticipationCommand { get; init; }
        public required GameRunner GameRunner { get; init; }
        public required ObservableCommand<MultipassTournamentParticipationData> ShowTournamentParticipationResultScreenCommand { get; init; }
        public required ObservableCommand<ShowNoMoneyScreenCtx> ShowNoMoneyScreenCommand { get; init; }
        public required ReactiveEvent<Action> ShowGameNotConnectionScreenEvent { get; init; }
        public required ReactiveEvent<Action> ShowNoInternetConnectionScreenEvent { get; init; }
        public required ReactiveTrigger ShowGameRefusedScreen { get; init; }
        public required ReactiveEvent<LoadingScreenType> SetLoadingScreenType { get; init; }
        public required ReactiveTrigger ShowLoadingScreen { get; init; }
        public required ReactiveTrigger HideLoadingScreen { get; init; }
        public required ReactiveTrigger GameFinishTrigger { get; init; }
        public required ReadOnlyObservableValue<TournamentGroupConfig> TournamentAbGroupConfig { get; init; }
        public required ReadOnlyObservableValue<AdsGroupConfig> AdsAbGroupConfig { get; init; }
        public required ZentrixAdvertisementService Advertisement { get; init; }
        public required ZentrixAnalyticsService Analytics { get; init; }
        public required IKeyValueStorage RemoteKeyValueStorage { get; init; }
        public required ReactiveTrigger ShowWaitingScreen { get; init; }
        public required ReactiveTrigger HideWaitingScreen { get; init; }
        public required ReactiveEvent<LocationCheckData, Action<LocationCheckStatus>?> CheckLocationWithCallbackEvent { get; init; }
        public required ReadOnlyObservableCommand TryClaimAllParticipations { get; init; }
        public required NavigationCtx NavigationCtx { get; init; }
    }

    public MultipassTournamentsEntity(Ctx ctx)
    {
        _ctx = ctx;
        _apiClient = new(ctx.Session.Server);
        _createOrUpdateTournamentParticipationFromResponseCommand =
            AddUnsafe(new ObservableCommand<CreateOrUpdateMultipassTournamentParticipationFromResponseOperation.ObservableOperation>());
        // Must stay last, because CreateTournamentsPm reads _ctx, _apiClient and the command
        // created above while it fills the context.
        CreateTournamentsPm(initialized: Next(OnTournamentPmInitialized));
    }

    AllTournamentsCtx All => _ctx.AllTournamentsCtx;

    void OnTournamentPmInitialized()
    {
        // Doesn't wait for the game stage, which may be held up by the requests and retries that a
        // leftover pass needs.
        CreateActiveTournamentSelectPm();
        CreateTournamentGamePm(initialized: Next(OnTournamentGamePmInitialized));
    }

    void OnTournamentGamePmInitialized()
    {
        // Comes before the announcement, so that the claims already listen to
        // TryClaimAllParticipations when others learn that the repository is ready.
        CreateTournamentsClaimPm();
        _ctx.RepositoryInitialized.Notify();
        CreateTournamentsSelectorPm();
    }

    /// <summary>
    /// Subscribes the stage before the trigger is handed out, since the new object may fire it from
    /// within its own constructor. MultipassTournamentGamePm does so when no pass is held:
    /// Initialize then runs through without waiting, and the next stage is built before that
    /// constructor returns.
    /// </summary>
    ReactiveTrigger Next(Action stage)
    {
        var initialized = AddUnsafe(new ReactiveTrigger());
        // One shot, because running a stage again would create a second set of objects that answer
        // the same commands.
        AddUnsafe(initialized.SubscribeOneShot(stage));
        return initialized;
    }

    /// <summary>
    /// Gets the participations map that the claims observe, so an entry written there in the
    /// Results state sets off its claim once the claims exist.
    /// </summary>
    void CreateTournamentsPm(ReactiveTrigger initialized) => AddUnsafe(new MultipassTournamentsPm(new()
    {
        playerId = _ctx.Session.PlayerId,
        apiClient = _apiClient,
        games = _ctx.Games,
        tournaments = All.Tournaments,
        participations = All.TournamentsParticipations,
        repositoryInitialized = initialized,
        updateRepository = _ctx.UpdateRepository,
        updateOverTime = _ctx.UpdateRepositoryOverTime,
        repositoryUpdated = _ctx.RepositoryUpdated,
        createOrUpdateTournamentCommand = _ctx.CreateOrUpdateTournamentCommand,
        createOrUpdateTournamentParticipationFromResponseCommand = _createOrUpdateTournamentParticipationFromResponseCommand,
        showNoInternetConnectionScreenEvent = _ctx.ShowNoInternetConnectionScreenEvent,
    }));

    void CreateActiveTournamentSelectPm() => AddUnsafe(new ActiveMultipassTournamentsPm(new()
    {
        globalConfiguration = _ctx.GlobalConfiguration,
        tournaments = All.Tournaments,
        tournamentAbGroupConfig = _ctx.TournamentAbGroupConfig,
        combinedTournaments = All.CombinedTournaments,
        createOrUpdateTournamentCommand = _ctx.CreateOrUpdateTournamentCommand,
    }));

    /// <summary>
    /// RepositoryInitialized is the local trigger of this stage here, not the one in _ctx. Passing
    /// the outer one would announce readiness before the claims exist and would leave the next
    /// stage unbuilt.
    /// </summary>
    void CreateTournamentGamePm(ReactiveTrigger initialized) => AddUnsafe(new MultipassTournamentGamePm(new()
    {
        Session = _ctx.Session,
        Progress = _ctx.Progress,
        APIClient = _apiClient,
        ProfileApiClient = _ctx.ProfileApiClient,
        GlobalConfiguration = _ctx.GlobalConfiguration,
        OnboardingIgnoreAds = _ctx.OnboardingIgnoreAds,
        BalancePM = _ctx.BalancePM,
        NoAds = _ctx.NoAds,
        GamesCount = _ctx.GamesCount,
        TournamentPass = All.TournamentPass,
        MatchmakingDivision = _ctx.MatchmakingDivision,
        AdsGroupConfig = _ctx.AdsAbGroupConfig,
        AllTournaments = All.AllTournaments,
        StartNewTournamentParticipationCommand = _ctx.StartNewTournamentParticipationCommand,
        GameRunner = _ctx.GameRunner,
        GameFinishTrigger = _ctx.GameFinishTrigger,
        RepositoryInitialized = initialized,
        UpdateRepository = _ctx.UpdateRepository,
        CreateOrUpdateTournamentParticipationFromResponseCommand = _createOrUpdateTournamentParticipationFromResponseCommand,
        TournamentGameCompleteWithScoreEvent = _ctx.TournamentGameCompleteWithScoreEvent,
        TournamentGameCompleteWithMedalsRewardEvent = _ctx.TournamentGameCompleteWithMedalsRewardEvent,
        ShowTournamentParticipationResultScreenCommand = _ctx.ShowTournamentParticipationResultScreenCommand,
        ShowNoMoneyScreenCommand = _ctx.ShowNoMoneyScreenCommand,
        ShowNoInternetConnectionScreenEvent = _ctx.ShowNoInternetConnectionScreenEvent,
        ShowGameNotConnectionScreenEvent = _ctx.ShowGameNotConnectionScreenEvent,
        ShowGameRefusedScreen = _ctx.ShowGameRefusedScreen,
        SetLoadingScreenType = _ctx.SetLoadingScreenType,
        ShowLoadingScreen = _ctx.ShowLoadingScreen,
        HideLoadingScreen = _ctx.HideLoadingScreen,
        AdvertisementService = _ctx.Advertisement,
        Analytics = _ctx.Analytics,
        RemoteKeyValueStorage = _ctx.RemoteKeyValueStorage,
        ShowWaitingScreen = _ctx.ShowWaitingScreen,
        HideWaitingScreen = _ctx.HideWaitingScreen,
        CheckLocationWithCallbackEvent = _ctx.CheckLocationWithCallbackEvent,
    }));

    /// <summary>
    /// Shares BalancePM and Progress with the game, so prizes and the outcome of games reach the
    /// same wallet and the same progress.
    /// </summary>
    void CreateTournamentsClaimPm() => AddUnsafe(new MultipassTournamentsClaimPm(new()
    {
        BalancePM = _ctx.BalancePM,
        ClaimExperienceCommand = _ctx.ClaimExperienceCommand,
        Progress = _ctx.Progress,
        APIClient = _apiClient,
        Participations = All.TournamentsParticipations,
        RepositoryUpdated = _ctx.RepositoryUpdated,
        TryClaimAllParticipations = _ctx.TryClaimAllParticipations,
        Analytics = _ctx.Analytics,
    }));

    /// <summary>
    /// PlayerLevel is read from the Progress object that the game changes with the trophy road of
    /// an answer and the claims change with a percentage reward.
    /// </summary>
    void CreateTournamentsSelectorPm() => AddUnsafe(new TournamentSelectorPm(new()
    {
        CombinedTournaments = All.CombinedTournaments,
        AllTournaments = All.AllTournaments,
        RefreshTournamentsUiListCommand = All.RefreshTournamentsUiListCommand,
        PlayerLevel = _ctx.Progress.CurrentLevel,
    }));
}
