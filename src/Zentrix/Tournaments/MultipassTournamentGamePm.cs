/*
 * Takes a start command through the location check, the entry, the game, the adverts after it and
 * the commit of the score. Initialize first settles a leftover pass, then subscribes to the
 * command and signals that games can start. OnStartNewTournamentGame lets one run through at a
 * time, and its closing steps revoke whatever pass is still in the shared TournamentPass value.
 * Revocation and score commit go through AskAsync, which repeats a request until the server
 * answers or refuses. _isLoadingScreenShown keeps this object's show and hide notifications in
 * pairs.
 */
using Velkor.Zentrix.Account.Api;
using Velkor.Zentrix.Ads;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Location;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sessions.Analytics;
using Velkor.Zentrix.Sessions.Storage;
using Velkor.Zentrix.Sessions.Wallet;
using Velkor.Zentrix.Tournaments.Api;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Tournaments;

/// <summary>
/// The road of one tournament game: entry, game, score, result. A pass is held on the way; the score uses it up, and whatever
/// else ends the road gives it back for what it cost. One that is left over when the program starts is given back then.
/// </summary>
public sealed partial class MultipassTournamentGamePm : BaseDisposable
{
    public const string PLAYED_GAMES_SAVE = "PLAYED_GAMES_SAVE";

    readonly Ctx _ctx;
    /// <summary>
    /// True from an accepted start until the pass is settled and the loading screen hidden. A start
    /// command that arrives meanwhile is dropped, not queued.
    /// </summary>
    bool _isGameProcessAwait;
    bool _isLoadingScreenShown;

    public readonly record struct Ctx
    {
        public required Session Session { get; init; }
        public required PlayerProgress Progress { get; init; }
        public required MultipassTournamentsApiClient APIClient { get; init; }
        public required ProfileApiClient ProfileApiClient { get; init; }
        public required ReadOnlyObservableValue<GlobalConfiguration?> GlobalConfiguration { get; init; }

        /// <summary>While it is true, games cost no advertisements.</summary>
        public required ReadOnlyObservableValue<bool> OnboardingIgnoreAds { get; init; }

        public required IBalancePM BalancePM { get; init; }
        public required ObservableValue<uint> NoAds { get; init; }
        public required ObservableValue<uint> GamesCount { get; init; }
        /// <summary>
        /// The pass now held, or null. An accepted score or a revocation clears it here, and its
        /// value alone decides whether there is something to give back.
        /// </summary>
        public required ObservableValue<TournamentPassData?> TournamentPass { get; init; }
        public required ReadOnlyObservableValue<MatchmakingDivision?> MatchmakingDivision { get; init; }
        public required ReadOnlyObservableValue<AdsGroupConfig> AdsGroupConfig { get; init; }
        public required ReadOnlyObservableList<TournamentInfoData> AllTournaments { get; init; }
        public required ReadOnlyObservableCommand<TournamentInfoData> StartNewTournamentParticipationCommand { get; init; }
        public required GameRunner GameRunner { get; init; }
        public required ReactiveTrigger GameFinishTrigger { get; init; }

        /// <summary>No pass is left over, and games can be started.</summary>
        public required ReactiveTrigger RepositoryInitialized { get; init; }

        public required ReactiveTrigger UpdateRepository { get; init; }

        public required ObservableCommand<CreateOrUpdateMultipassTournamentParticipationFromResponseOperation.ObservableOperation>
            CreateOrUpdateTournamentParticipationFromResponseCommand { get; init; }

        public required ReactiveEvent<TournamentInfoData, uint> TournamentGameCompleteWithScoreEvent { get; init; }
        public required ReactiveEvent<GameData, uint> TournamentGameCompleteWithMedalsRewardEvent { get; init; }
        public required ObservableCommand<MultipassTournamentParticipationData> ShowTournamentParticipationResultScreenCommand { get; init; }
        public required ObservableCommand<ShowNoMoneyScreenCtx> ShowNoMoneyScreenCommand { get; init; }
        public required ReactiveEvent<Action> ShowNoInternetConnectionScreenEvent { get; init; }
        public required ReactiveEvent<Action> ShowGameNotConnectionScreenEvent { get; init; }
        public required ReactiveTrigger ShowGameRefusedScreen { get; init; }
        public required ReactiveEvent<LoadingScreenType> SetLoadingScreenType { get; init; }
        public required ReactiveTrigger ShowLoadingScreen { get; init; }
        public required ReactiveTrigger HideLoadingScreen { get; init; }
        public required ZentrixAdvertisementService AdvertisementService { get; init; }
        public required ZentrixAnalyticsService Analytics { get; init; }
        public required IKeyValueStorage RemoteKeyValueStorage { get; init; }
        public required ReactiveTrigger ShowWaitingScreen { get; init; }
        public required ReactiveTrigger HideWaitingScreen { get; init; }
        public required ReactiveEvent<LocationCheckData, Action<LocationCheckStatus>?> CheckLocationWithCallbackEvent { get; init; }
    }

    public MultipassTournamentGamePm(Ctx ctx)
    {
        _ctx = ctx;
        Initialize();
    }

    /// <summary>
    /// Balances a loading screen still shown when this object goes away in the middle of a run, so
    /// that the shared count doesn't stay raised.
    /// </summary>
    protected override void OnDispose() => HideLoading();

    async void Initialize()
    {
        // Comes before the subscription, so that no game can start and take a new pass while the
        // old one is being revoked.
        await RevokeTournamentPassAsync();
        AddUnsafe(_ctx.StartNewTournamentParticipationCommand.Subscribe(OnStartNewTournamentGame));
        _ctx.RepositoryInitialized.Notify();
    }

    async void OnStartNewTournamentGame(TournamentInfoData entry)
    {
        if (_isGameProcessAwait || !entry.IsOpen()) return;
        _isGameProcessAwait = true;
        try
        {
            if (await IsLocationAllowedAsync(entry) && await TryEnterAsync(entry) is { } entryType)
                await StartGameAndCommitResult(entry, entryType);
        }
        catch (Exception error)
        {
            // Ends here so that the steps below still run; otherwise the flag would stay set and
            // no further game could start.
            Debug.LogException(error);
        }
        // The score has used it up, or there is none.
        await RevokeTournamentPassAsync();
        HideLoading();
        _isGameProcessAwait = false;
    }

    async Task StartGameAndCommitResult(TournamentInfoData entry, EntryType entryType)
    {
        // Counts this game before the adverts are worked out; the finally block takes it back if
        // there are no statistics, which is also so when PlayAsync throws and result keeps its
        // default. From 7 the count goes to 8 during play, and back to 7 after a game that was
        // replaced.
        _ctx.GamesCount.Value++;
        // Read before play, because Learned adds the scene to the saved list and the answer would
        // then be false.
        var isFirstGame = IsFirstGame(entry);
        var ads = GetAdsAfterGame(entryType, isFirstGame);
        var result = default(GameResultData);
        try
        {
            result = await PlayAsync(entry, entryType, isFirstGame, isAdsOwed: ads.totalCount > 0);
        }
        finally
        {
            if (result.Stats is null) _ctx.GamesCount.Value--;
        }
        if (result.Stats is null) return;

        ShowLoading(LoadingScreenType.ExitTournament);
        _ctx.GameFinishTrigger.Notify();
        // When TryWatchAdsAsync gives false the score isn't sent, and the caller revokes a pass
        // that is still held.
        if (await TryWatchAdsAsync(ads, "tournament_after_game")) await CommitGameResultAsync(entry, entryType, result);
    }

    /// <summary>The result has no statistics when another game took its place.</summary>
    async Task<GameResultData> PlayAsync(TournamentInfoData entry, EntryType entryType, bool isFirstGame, bool isAdsOwed)
    {
        var tournament = entry.MultipassData;
        var game = tournament.game;
        // IsForAds needs both adverts owed and the configuration flag; while the configuration is
        // null the comparison with true gives false. Learned loads the list anew and appends the
        // scene, so a saved list of a and b becomes a, b, c after learning c.
        var request = new GameRequest(game.type)
        {
            IsFirstGame = isFirstGame,
            Settings = game.gameplay,
            IsForAds = isAdsOwed && _ctx.GlobalConfiguration.Value?.abGroupsConfiguration.defaultTournamentGroupConfig.IsAdsTournamentsVisible == true,
            Learned = () => _ctx.RemoteKeyValueStorage.Save<string[]>(PLAYED_GAMES_SAVE, [.. LoadPlayedGames(), game.scene]),
        };
        _ctx.Analytics.GameStart(
            tournament.id, GetEnglishName(tournament), tournament.systemName, Lower(entryType), game.scene,
            GetPoolSize(_ctx.MatchmakingDivision.Value));
        HideLoading();
        return await Keep(_ctx.GameRunner.PlayAsync(request));
    }

    string[] LoadPlayedGames() => _ctx.RemoteKeyValueStorage.Load<string[]>(PLAYED_GAMES_SAVE, []);

    /// <summary>The first game of a scene teaches the player, and costs no advertisements.</summary>
    bool IsFirstGame(TournamentInfoData entry) => !LoadPlayedGames().Contains(entry.MultipassData.game.scene);

    // The server

    /// <summary>
    /// Asks until there is an answer; between two tries the player sees the given screen. It comes back empty when the server
    /// refuses, and then everything is fetched anew and the player has been told.
    /// </summary>
    async Task<T?> AskAsync<T>(Func<Task<T>> ask, ReactiveEvent<Action> showRetryScreen) where T : class
    {
        while (true)
        {
            try
            {
                // A null answer is treated like a failed request. If the first try throws, the
                // second gives null and the third an answer, the player sees the retry screen
                // twice and the loop ends.
                if (await Keep(ask()) is { } answer) return answer;
            }
            catch (ApiResonseException error) when (error.IsRefusal)
            {
                // Only a refusal makes this method return null, so callers can read null as one.
                await OnRefusedAsync();
                return null;
            }
            catch (Exception)
            {
                // The client has logged it.
            }
            await ShowRetryScreenAsync(showRetryScreen);
        }
    }

    async Task ShowRetryScreenAsync(ReactiveEvent<Action> showRetryScreen)
    {
        // Remembered because HideLoading clears the flag; a caller that had no loading screen must
        // not get one after the retry.
        var wasLoading = _isLoadingScreenShown;
        HideLoading();
        var retry = new TaskCompletionSource();
        // The screen receives the callback that ends the wait. It may be called once per showing,
        // as SetResult throws on a completed task.
        showRetryScreen.Notify(retry.SetResult);
        await Keep(retry.Task);
        if (wasLoading) ShowLoading();
    }

    async Task OnRefusedAsync()
    {
        try
        {
            await UpdateWalletAsync();
        }
        catch (Exception)
        {
            // The profile is fetched again within a minute.
        }
        _ctx.UpdateRepository.Notify();
        _ctx.ShowGameRefusedScreen.Notify();
    }

    /// <summary>Gives back the pass if one is held, and shows what the player has got for it.</summary>
    async Task RevokeTournamentPassAsync()
    {
        if (_ctx.TournamentPass.Value is null) return;
        // Both requests make up one try, so a failed profile request repeats the revocation too.
        // The profile is returned as the non-null answer that ends the loop.
        await AskAsync(async () =>
        {
            await Keep(_ctx.APIClient.RevokeTournamentPassAsync());
            return await UpdateWalletAsync();
        }, _ctx.ShowNoInternetConnectionScreenEvent);
        // Reached after a refusal too, when AskAsync has returned null: the pass is dropped in
        // both cases, and the next run starts without it.
        _ctx.TournamentPass.Value = null;
        _ctx.UpdateRepository.Notify();
    }

    async Task<ProfileGetResponseData> UpdateWalletAsync()
    {
        var profile = await Keep(_ctx.ProfileApiClient.GetProfileAsync());
        _ctx.BalancePM.CheckBalance(profile.items.balance, null);
        _ctx.NoAds.Value = profile.items.no_ads;
        return profile;
    }

    // The loading screen counts those who need it: the road is one of them, however often it asks.

    void ShowLoading(LoadingScreenType type)
    {
        // Sent even if the screen is already up, so that its type can change without a second show
        // notification.
        _ctx.SetLoadingScreenType.Notify(type);
        ShowLoading();
    }

    void ShowLoading()
    {
        if (_isLoadingScreenShown) return;
        _isLoadingScreenShown = true;
        _ctx.ShowLoadingScreen.Notify();
    }

    void HideLoading()
    {
        // A hide without a show of its own would lower the shared count for someone else's
        // loading.
        if (!_isLoadingScreenShown) return;
        _isLoadingScreenShown = false;
        _ctx.HideLoadingScreen.Notify();
    }

    // Analytics

    static string GetEnglishName(MultipassTournamentData tournament) => ZentrixAnalyticsService.GetTranslatedTournamentName(tournament.name);

    static string GetPoolSize(MatchmakingDivision? division) => division?.ToAnalyticsString() ?? "";

    /// <summary>
    /// The invariant culture keeps the reported names the same on every device: InProgress would
    /// become inprogress.
    /// </summary>
    static string Lower<T>(T value) where T : struct, Enum => value.ToString().ToLowerInvariant();
}
