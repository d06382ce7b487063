using Velkor.Framework.RemoteConfig;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Account.Screens;
using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Ads;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Hidden;
using Velkor.Zentrix.Hidden.Tours;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Location;
using Velkor.Zentrix.Menu;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.Onboarding;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.RateUs;
using Velkor.Zentrix.Rewards;
using Velkor.Zentrix.Rewards.Events;
using Velkor.Zentrix.Sessions.Analytics;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Shop;
using Velkor.Zentrix.Shop.Offers;
using Velkor.Zentrix.Shop.Withdraw;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.NoMoney;
using Velkor.Zentrix.Tournaments.Results;

namespace Velkor.Zentrix.Startup;

/// <summary>
/// All features of the signed-in player, in the order in which they need each other; they go with the player. Here they are
/// told what to do where one needs another that comes later.
/// </summary>
public sealed class PlayerFeatures : BaseDisposable
{
    readonly Session _session;
    readonly Authentication _authentication;
    readonly StartTimes _times;
    readonly Links _links;
    readonly NotificationsService _notifications;
    readonly NotificationPermission _permission;
    readonly PlayerSettings _settings;
    readonly LocationGate _location;
    readonly Configuration _configuration;
    readonly PlayerProfile _profile;
    readonly PlayerProgress _progress;
    readonly RewardFlights _flights;
    readonly AdRows _advertisements;
    readonly ReactiveTrigger _resultClosed = new();

    // These need what the ones above have loaded.
    ActiveModifiers _modifiers = null!;
    PlayerTournaments _tournaments = null!;
    PlayerLeaderboards _leaderboards = null!;
    PlayerActivities _activities = null!;
    GameEvents _events = null!;
    TrophyRoads _trophyRoads = null!;
    TournamentEvents _tournamentEvents = null!;
    DailyBonus _bonus = null!;
    PlayerGifts _gifts = null!;
    PlayerShop _shop = null!;
    SpecialOffers _offers = null!;
    Withdrawals _withdrawals = null!;
    NoMoneyRouter _noMoney = null!;
    MainMenu _menu = null!;
    MenuScreenChain _news = null!;

    public PlayerFeatures(
        Session session, Authentication authentication, StartTimes times, Links links,
        FirebaseRemoteConfigService remoteConfig, NotificationsService notifications, NotificationPermission permission, AdvertisementService advertisementNetwork)
    {
        (_session, _authentication, _times, _links) = (session, authentication, times, links);
        (_notifications, _permission) = (notifications, permission);
        _settings = Own(new PlayerSettings(session));
        _location = Own(new LocationGate(session));
        _configuration = Own(new Configuration(session, remoteConfig));
        _profile = Own(new PlayerProfile(session, _configuration));
        _progress = Own(new PlayerProgress(session, _profile));
        _flights = new(session);
        _advertisements = Own(new AdRows(session, advertisementNetwork)
        {
            FindTournamentPassId = () => _tournaments.PassId,
        });
    }

    public async Task StartAsync()
    {
        await _location.AwaitAllowedAsync("application_initialize");
        _times.Report("startup_check_location");
        // What needs nothing of the others is loaded side by side.
        await _session.LoadAsync(_configuration.LoadAsync, _profile.LoadAsync, _progress.LoadAsync);
        _times.Report("update_common_config");
        _times.Report("startup_profile_init");
        ReportPlayer();
        var steps = Own(new TutorialAnalytics(_session));
        _modifiers = Own(new ActiveModifiers(_profile.Loaded.ActiveModifiers ?? []));
        if (_configuration.WelcomePush is { } welcome) Own(new WelcomePush(_session, welcome, _permission, _notifications));

        _tournaments = Own(new PlayerTournaments(_session, _configuration, _location, _profile, _progress, _advertisements)
        {
            ShowNoMoney = request => _noMoney.ShowAsync(request),
            ShowResult = ShowResult,
        });
        Own(_tournaments.ScorePlaced.Subscribe(_ => steps.OnGameFinished()));
        _bonus = Own(new DailyBonus(_session, _progress, _flights, _configuration.DailyBonusGroup));
        _gifts = Own(new PlayerGifts(_session, _progress, _flights, _advertisements));
        _shop = Own(new PlayerShop(_session, _configuration, _profile, _links));
        await _session.LoadAsync(_tournaments.LoadAsync, _bonus.LoadAsync, _gifts.LoadAsync, _shop.LoadAsync);
        _times.Report("startup_tournaments_repository_initialized");

        // A game that was still open may just have got its score, which counts here.
        _leaderboards = Own(new PlayerLeaderboards(_session, _profile, _tournaments));
        _events = Own(new GameEvents(_session, _tournaments));
        _trophyRoads = Own(new TrophyRoads(_session, _progress, _events));
        await _session.LoadAsync(_leaderboards.LoadAsync, _events.LoadAsync, _trophyRoads.LoadAsync);
        _activities = Own(new PlayerActivities(_session, _tournaments, _leaderboards));
        _times.Report("startup_leaderboards_repository_initialized");
        _times.Report("startup_tournaments_events_repository_initialized");
        _times.Report("startup_trophy_road_events_repository_initialized");
        _times.Report("startup_shop_initialized");
        _offers = Own(new SpecialOffers(_session, _shop));
        _withdrawals = Own(new Withdrawals(_session, _configuration, _location, _permission, _profile)
        {
            ConfirmEmailAsync = () => _session.Open(new SignUpScreen(_session, _profile, _authentication)).Answer,
        });
        OpenMenu();
    }

    void OpenMenu()
    {
        var road = new LevelRoad(_session, _progress) { Fly = _flights.FlyAsync };
        _tournamentEvents = new(_session, _configuration.Tournaments, _modifiers.Modifiers, _tournaments, _events)
        {
            FindIcon = running => _menu.ShowEvent(running),
        };
        var icons = new EventIcons(_leaderboards, _events, _tournamentEvents, _trophyRoads, road, new OfferIcon(_offers).Node);
        _menu = _session.Open(new MainMenu(
            _session, _links, road, _flights, _tournaments, _leaderboards, _activities, icons, new(_session, _bonus, _gifts),
            new(_session, _shop, _offers, _withdrawals),
            _configuration.Tournaments.IsAdsTournamentsVisible)
        {
            OpenSettings = OpenSettings,
        });
        _noMoney = new(_session, _configuration.Tournaments, _tournaments.Entries, _tournaments.Participations)
        {
            Play = Play,
            OpenGifts = () => _menu.Show(MenuTab.Gift),
            OpenShop = PlayerShop.IsAvailable ? _menu.OpenShop : null,
            ShowOffer = _offers.ShowAsync,
        };
        _menu.Node.Own(_session.Enter(Place.Menu));
        _times.Report("main_screen_loaded", AnalyticEventType.User);

        Own(new BlockedAccount(_session));
        _location.CheckReturns();
        var freeTournament = Own(new FreeTournamentOffer(_session, _tournaments, _configuration.Tournaments.IsAdsTournamentsVisible));
        var rateUs = Own(new RatingRequest(_session, _configuration.Misc?.RateUs, _activities.Finished, _permission)
        {
            IsBeginner = () => !freeTournament.IsDone,
        });
        _news = Own(new MenuScreenChain(_session, _flights, _activities, _bonus, freeTournament, _offers, road, _tournamentEvents, rateUs));
        Own(_tournaments.BackWithoutResult.Subscribe(() =>
        {
            if (!_tournaments.IsPlayAgainLocked) _ = TellNewsAsync();
        }));
        _times.Report("loading_screen_closed");
        _times.Report("startup_initialize_finished");
        AddHidden(road);
        LeadInAsync();
    }

    /// <summary>What only the developer console opens.</summary>
    void AddHidden(LevelRoad road)
    {
        var ways = new TourWays(
            OpenGames: () => _menu.Show(MenuTab.Main),
            OpenRecent: () => _menu.Show(MenuTab.Recent),
            OpenWallet: () => _menu.Show(MenuTab.Wallet),
            ShowTournaments: _menu.ShowTournaments,
            ResultClosed: _resultClosed,
            SignUp: () => _session.Open(new SignUpScreen(_session, _profile, _authentication)),
            Withdraw: () => _ = _withdrawals.StartAsync());
        Own(new HiddenPayments(_session, _shop, _withdrawals));
        Own(new HiddenScreens(_session, _permission, _tournaments, _leaderboards, _activities, _events) { FindIcon = _menu.ShowEvent });
        Own(new HiddenTours(
            _session, _profile, _progress, _flights, _tournaments, _leaderboards, _bonus, road, ways, _configuration.DailyQuestGroup));
    }

    /// <summary>A new player is shown around before the menu tells anything by itself.</summary>
    async void LeadInAsync()
    {
        if (_authentication.IsAccountLost) await OfferSignInAsync();
        var onboarding = Own(new FirstHour(_session, _profile, _progress, _flights, _permission, _tournaments)
        {
            SignIn = () => _session.Open(new SignInScreen(_session, _profile, _authentication)),
            ShowTournaments = _menu.ShowTournaments,
        });
        await onboarding.ShowAsync();
        await Keep(_permission.Answered);
        // After a game there will be news again.
        if (_tournaments.IsPlaying) return;
        // Whoever reads what became of their last game is told of prizes, but isn't asked for more.
        if (_session.HasNotices) await _news.ShowResultsAsync();
        else await TellNewsAsync();
    }

    /// <summary>The password was changed on another device, the account is gone, or this device has lost it.</summary>
    async Task OfferSignInAsync()
    {
        await Keep(_permission.Answered);
        if (await Keep(_session.Open(new LostAccountScreen()).Answer))
            await Keep(_session.Open(new SignInScreen(_session, _profile, _authentication)).Closed);
        _authentication.IsAccountLost = false;
    }

    void OpenSettings()
    {
        _tournamentEvents.Leave();
        _session.Open(new ProfileSettingsScreen(_session, _profile, _authentication, _settings, _permission));
    }

    void Play(TournamentEntry entry) => _tournaments.PlayAsync(entry);

    async void ShowResult(Participation room)
    {
        var isLedOn = _tournaments.IsPlayAgainLocked;
        var screen = _session.Open(new TournamentLeaderboardScreen(
            _session, room, _tournamentEvents.FindEntries(room.Tournament) ?? _tournaments.Entries, _configuration.Tournaments.IsAdsTournamentsVisible,
            isLedOn ? null : Play));
        _activities.MarkSeen(room.Id);
        var isDone = await Keep(screen.Answer);
        _resultClosed.Notify();
        // Whoever plays again isn't held up; there will be another result.
        if (!isDone || isLedOn) return;
        _ = _permission.AskAsync("profile_settings");
        await TellNewsAsync();
    }

    /// <summary>Nothing opens below the system's question about notifications, and after a game there will be news again.</summary>
    async Task TellNewsAsync()
    {
        await Keep(_permission.Answered);
        if (!_tournaments.IsPlaying) await _news.ShowAsync();
    }

    /// <summary>What analytics know of the player follows every change.</summary>
    void ReportPlayer()
    {
        var (player, wallet, analytics) = (_session.Player, _session.Wallet, _session.Analytics);
        Own(player.Name.Subscribe(analytics.SetNickname));
        Own(player.AvatarImage.Subscribe(analytics.SetAvatarImage));
        Own(wallet.Gems.Subscribe(analytics.SetGemsBalance));
        Own(wallet.Cash.Subscribe(analytics.SetHardBalance));
        Own(player.GamesCount.Subscribe(analytics.SetGamesCount));
        Own(player.SessionNum.Subscribe(analytics.SetSessionNum));
        Own(player.Payer.Subscribe(analytics.SetPayerFlag));
        Own(player.Cheater.Subscribe(analytics.SetCheaterFlag));
        Own(player.PaymentsSum.Subscribe(analytics.SetPaymentsSum));
        Own(player.WithdrawSum.Subscribe(analytics.SetWithdrawSum));
        Own(player.AdsViewed.Subscribe(analytics.SetAdsViewed));
        Own(player.LifetimeAdsRevenue.Subscribe(analytics.SetUserLifetimeAdsRevenue));
        analytics.SetTournamentAbTestGroup(_configuration.TournamentGroup);
        analytics.SetAdsAbTestGroup(_configuration.AdsGroup);
        Own(player.OnboardingABGroup.Subscribe(analytics.SetOnboardingAbTestGroup));
        Own(_configuration.Global.Subscribe(configuration => analytics.SetTierId(configuration?.TierId)));
    }
}
