/*
 * Puts the profile, the tournaments and the advertisements together against a local online game,
 * and plays the part of the screens and the player. The constructor subscribes to the events that
 * would open screens and keeps what they carry in properties such as `Retry`, `Game` and `Result`.
 * `Open` comes next: it loads the profile, then creates the tournaments and waits for their
 * entries. After that, a test starts an entry, ends the game it finds in `Game`, and reads the
 * outcome from the properties. `Dispose` takes down only what the run created, not the online game
 * it was given.
 */
using Velkor.Engine;
using Velkor.Engine.Nodes;
using Velkor.Engine.Reactive;
using Velkor.Framework.Rx;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Ads;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Games.Host;
using Velkor.Zentrix.Location;
using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sessions.Storage;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Data;
using Zentrix.Tests.Account;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Tournaments;

/// <summary>One run of the program as far as tournaments go. The player is the one that the device knows, or a new guest.</summary>
sealed class TournamentRun : IDisposable
{
    readonly OnlineGame _online;
    readonly Session _session;
    readonly ProfileData _player;
    readonly PrefsKeyValueStorage _storage = new();
    /// <summary>
    /// What `Dispose` has to take down, in the order of creation. Parts get here through `Add`.
    /// </summary>
    readonly List<IDisposable> _parts = [];
    /// <summary>
    /// Serves as the retry screen for the profile, the tournaments, the navigation and the
    /// advertisements alike, so `Retry` holds the callback of whichever failed last.
    /// </summary>
    readonly ReactiveEvent<Action> _showRetryScreen = new();
    readonly ReactiveTrigger _showLoadingScreen = new();
    readonly ReactiveTrigger _hideLoadingScreen = new();
    readonly ReactiveEvent<GameExecutionContext> _startGame = new();
    readonly ReactiveTrigger _refused = new();
    readonly ObservableCommand<TournamentInfoData> _start = new();
    readonly ObservableCommand<MultipassTournamentParticipationData> _showResult = new();
    readonly ObservableCommand<ShowNoMoneyScreenCtx> _showNoMoney = new();
    readonly ObservableCommand _claimAll = new();
    readonly ReactiveEvent<LocationCheckData, Action<LocationCheckStatus>?> _checkLocation = new();

    /// <summary>
    /// Everything is subscribed before any part exists, so that nothing raised while the parts load
    /// is missed. The handlers only record; a retry, for instance, waits until a test calls
    /// `TryAgain`.
    /// </summary>
    public TournamentRun(OnlineGame online)
    {
        _online = online;
        _session = new(online);
        _player = _session.NewPlayer();
        _showRetryScreen.Subscribe(retry => Retry = retry);
        // Counts instead of setting a flag, so that an unbalanced pair shows: two shown and one
        // hidden leave 1, and a hide too many leaves -1.
        _showLoadingScreen.Subscribe(() => LoadingScreens++);
        _hideLoadingScreen.Subscribe(() => LoadingScreens--);
        _startGame.Subscribe(game => Game = game);
        _refused.Subscribe(() => Refusals++);
        _showResult.Subscribe(result => Result = result);
        _showNoMoney.Subscribe(offer => NoMoney = offer);
        // Answers at once that the location is allowed, so no test has to deal with the check. The
        // callback is required here, though the event's type permits null.
        _checkLocation.Subscribe((_, answer) => answer!(LocationCheckStatus.ALLOWED));
        // The storage gets the id of the authenticated user before the tournaments receive it in
        // `CreateTournaments`.
        _storage.SetUserId(_session.Authenticate().userId);
    }

    /// <summary>
    /// Empty until a test sets it. The tournaments get this same object, so a value set before or
    /// after `Open` reaches them.
    /// </summary>
    public ObservableValue<AdsGroupConfig> Ads { get; } = new();

    /// <summary>Tries again what failed, when the player is asked to.</summary>
    public Action? Retry { get; private set; }

    /// <summary>The game that the player sees.</summary>
    public GameExecutionContext? Game { get; private set; }

    /// <summary>
    /// The last result shown. It isn't cleared when a new game starts, so a test that plays twice
    /// has to tell the results apart by their content.
    /// </summary>
    public MultipassTournamentParticipationData? Result { get; private set; }
    public ShowNoMoneyScreenCtx? NoMoney { get; private set; }
    public int Refusals { get; private set; }

    /// <summary>Shown and not yet hidden.</summary>
    public int LoadingScreens { get; private set; }

    /// <summary>
    /// The player's own context, which is also handed to the tournaments; what they write there can
    /// be read here without asking them.
    /// </summary>
    public AllTournamentsCtx Tournaments => _player.AllTournamentsCtx;
    public IEnumerable<MultipassTournamentParticipationData> Played => Tournaments.TournamentsParticipations.Values;
    public uint NoAds => _player.Inventory.NoAds.Value;

    /// <summary>What the wallet shows, and what the server has.</summary>
    public (uint Shown, uint Held) Gems =>
        (_player.BalanceData.GemsBalance.Value, _online.Await(_session.Client.GetProfileAsync()).items.balance!.soft_balance);

    /// <summary>Loads the profile, then the tournaments; until they are there, or something has to be tried again.</summary>
    public TournamentRun Open()
    {
        // Handed to the profile as its state of being initialized; the wait below ends when it
        // turns true.
        var isProfileReady = new ObservableValue<bool>();
        // Commands and events created in place only fill the context, and nothing in this class
        // listens to them. Those taken from fields are the ones whose effects a test can see.
        Add(new ProfilePm(new()
        {
            BalancePM = _session.Wallet,
            authData = _session.Identity,
            configuration = new ObservableValue<GlobalConfiguration?>(),
            showNoInternetConnectionScreenEvent = _showRetryScreen,
            avatarsList = new ObservableList<string>(RemoteFakeImages.Avatars().Images.Keys),
            profileData = _player,
            repositoryInitialized = new(),
            repositoryInitializedState = isProfileReady,
            signUpEvent = new ReactiveEvent<string, Action<OperationState>?>(),
            sendEmailCodeEvent = new ReactiveEvent<SendEmailCodeData, Action<OperationState>?>(),
            forgotPasswordEvent = new ReactiveEvent<string, Action<OperationState>?>(),
            resetPasswordEvent = new ReactiveEvent<ResetPasswordData, Action<OperationState>?>(),
            changePasswordEvent = new ReactiveEvent<ChangePasswordData, Action<OperationState>?>(),
            changeNameEvent = new ReactiveEvent<string, Action<OperationState>?>(),
            changeAvatarEvent = new ReactiveEvent<string, Action<OperationState>?>(),
            completeTutorialStep = new(),
            profileApiClient = _session.Client,
            analytics = _session.Analytics,
            appMetadata = new(),
        }));
        // The tournaments are given values of the player, such as the inventory, the games and the
        // matchmaking division, so the profile has to be there before they are created.
        _online.Until(() => isProfileReady.Value);

        Add(CreateTournaments());
        // Waits for "golden-crown", the last id in the group that `CreateTournaments` configures.
        // A failed load never brings that entry, so a pending retry ends the wait too; the caller
        // can then check `Retry` and call `TryAgain`.
        _online.Until(() => Tournaments.AllTournaments.Any(entry => entry.MultipassData.id == "golden-crown") || Retry is not null);
        return this;
    }

    /// <summary>
    /// A tournament has an entry for each of its prices, so the id alone isn't enough and the theme
    /// picks one. Throws if no entry matches, or more than one.
    /// </summary>
    public TournamentInfoData Entry(string tournament, TournamentTheme theme) =>
        Tournaments.AllTournaments.Single(entry => entry.MultipassData.id == tournament && entry.TournamentTheme == theme);

    public void Start(TournamentInfoData entry) => _start.Execute(entry);

    /// <summary>Ends the game that the player sees; without a score it wasn't played.</summary>
    public void EndGame(uint? score)
    {
        // Cleared before the result is set, because the result may lead to another game at once;
        // clearing it afterwards would lose that one. Throws if no game is running.
        var game = Game!;
        Game = null;
        // The server knows how long a game must last for its score.
        _online.Game.Time.Advance(60);
        // Only null means not played: a score of 0 makes a result with 0 points, whereas null
        // passes the default value.
        game.SetResult(score is { } points ? new(points, [], []) : default);
        // Gives the program a moment to react to the result before the test goes on.
        _online.Game.Run(0.1);
    }

    public void TryAgain()
    {
        // Cleared before the call, so that a retry which fails again at once leaves its new
        // callback in `Retry` instead of having it wiped. Throws if nothing asked for a retry.
        var retry = Retry!;
        Retry = null;
        retry();
    }

    public void ClaimAll() => _claimAll.Execute();

    MultipassTournamentsEntity CreateTournaments()
    {
        // Holds nothing but the default tournament group, in which tournaments with ads are
        // visible. The ids to show come from `TournamentAbGroupConfig` below.
        var configuration = new GlobalConfiguration(null, null, null, new()
        {
            defaultTournamentGroupConfig = new() { IsAdsTournamentsVisible = true },
        }, []);
        // Fields of this class connect the entity to the test: `_start` and `_claimAll` carry the
        // player's actions in, while the screen events carry the reactions out. Replacing one of
        // them with a new object would leave its property without updates.
        return new(new()
        {
            GlobalConfiguration = new ObservableValue<GlobalConfiguration?>(configuration),
            BalancePM = _session.Wallet,
            TournamentApiHost = _online.Url,
            ProfileApiClient = _session.Client,
            OnboardingIgnoreAds = new ObservableValue<bool>(),
            AuthData = _session.Identity,
            NoAds = _player.Inventory.NoAds,
            GamesCount = _player.gamesCount,
            ClaimExperienceCommand = new(),
            ClaimExperiencePercentCommand = new(),
            MatchmakingDivision = _player.matchmakingDivision,
            Games = _player.games,
            AllTournamentsCtx = _player.AllTournamentsCtx,
            RepositoryInitialized = new(),
            UpdateRepository = new(),
            UpdateRepositoryOverTime = new ObservableValue<bool>(true),
            RepositoryUpdated = new(),
            CreateOrUpdateTournamentCommand = new(),
            TournamentGameCompleteWithScoreEvent = new(),
            TournamentGameCompleteWithMedalsRewardEvent = new(),
            StartNewTournamentParticipationCommand = _start,
            StartGameEvent = _startGame,
            ShowTournamentParticipationResultScreenCommand = _showResult,
            ShowNoMoneyScreenCommand = _showNoMoney,
            ShowGameNotConnectionScreenEvent = _showRetryScreen,
            ShowNoInternetConnectionScreenEvent = _showRetryScreen,
            ShowGameRefusedScreen = _refused,
            SetLoadingScreenType = new(),
            ShowLoadingScreen = _showLoadingScreen,
            HideLoadingScreen = _hideLoadingScreen,
            GameFinishTrigger = new(),
            // One that the server doesn't know any more mustn't hide the others.
            TournamentAbGroupConfig = new ObservableValue<TournamentGroupConfig>(new()
            {
                Ids = ["sunrise-cup", "over-long-ago", "lucky-coin", "gem-rush", "golden-crown"],
            }),
            AdsAbGroupConfig = Ads,
            Advertisement = CreateAdvertisements(),
            Analytics = _session.Analytics,
            RemoteKeyValueStorage = _storage,
            ShowWaitingScreen = new(),
            HideWaitingScreen = new(),
            CheckLocationWithCallbackEvent = _checkLocation,
            TryClaimAllParticipations = _claimAll,
            PlayerLevel = new ObservableValue<uint>(),
            NavigationCtx = new()
            {
                InputBlockerService = new InputBlockerService(new() { BlockInputView = new Node() }),
                ShowInternalErrorScreenEvent = _showRetryScreen,
            },
        });
    }

    /// <summary>
    /// Builds two services, the inner one for showing ads and the outer one that uses it. Both are
    /// registered for disposal here, so the caller only passes the result on.
    /// </summary>
    ZentrixAdvertisementService CreateAdvertisements()
    {
        // One event stands for rewarded and interstitial ads in both services, so an ad opened in
        // either way is reported in the same place.
        var opened = new ReactiveEvent<AdvertisementWatchStats>();
        var tired = new ReactiveEvent<Action<AdsPopupScreenResult>>();
        // Leaves the no-ads and the warning popup as soon as they open; without an answer,
        // whatever waits for the player's choice would go on waiting.
        tired.Subscribe(answer => answer!(AdsPopupScreenResult.EXIT));
        // The inner `Add` runs while the argument of the outer one is being built, so the inner
        // service is registered first and disposed last.
        return Add(new ZentrixAdvertisementService(new()
        {
            advertisementSettings = new(),
            apiHost = _online.Url,
            authData = _session.Identity,
            tournamentPassId = new ObservableValue<string?>(),
            advertisement = Add(new AdvertisementService(new()
            {
                source = "iron_source",
                userId = new ObservableValue<string>(""),
                testAdScreen = null!,
                testAd = new ObservableValue<bool>(),
                rewardedAdvertisementOpenedEvent = opened,
                interstitialAdvertisementOpenedEvent = opened,
                soundsDisabled = new ObservableValue<bool>(),
            })),
            adsViewed = new(),
            lifetimeAdsRevenue = new(),
            rewardedAdvertisementOpenedEvent = opened,
            interstitialAdvertisementOpenedEvent = opened,
            multipleAdsShowScreenData = new(),
            showMultipleAdsShowScreenCommand = new(),
            closeMultipleAdsShowScreenCommand = new(),
            manuallyCloseMultipleAdsShowScreenCommand = new ObservableCommand(),
            showNoAdsScreenCommand = new(),
            showNoAdsScreenWithRetryEvent = tired,
            showWarningAdsScreenWithRetryEvent = tired,
            showNoInternetConnectionScreenEvent = _showRetryScreen,
            analytics = _session.Analytics,
        }));
    }

    /// <summary>
    /// Returns the part, so that it can be registered in the middle of an expression.
    /// </summary>
    T Add<T>(T part) where T : IDisposable
    {
        _parts.Add(part);
        return part;
    }

    public void Dispose()
    {
        // Backwards, so that each part goes before those it uses. After `Open` the list holds
        // profile, inner ad service, outer ad service, tournaments; the tournaments are disposed
        // first and the profile last. The session, which they all use, follows.
        for (var index = _parts.Count - 1; index >= 0; index--) _parts[index].Dispose();
        _session.Dispose();
    }
}
