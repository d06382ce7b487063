using Velkor.Framework.RemoteConfig;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Account.Screens;
using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Ads;
using Velkor.Zentrix.Analytics;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.DevTools;
using Velkor.Zentrix.DevTools.Tutorials;
using Velkor.Zentrix.Events;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Location;
using Velkor.Zentrix.Menu;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.Onboarding;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.RateUs;
using Velkor.Zentrix.Rewards;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Settings;
using Velkor.Zentrix.Shop;
using Velkor.Zentrix.Shop.Offers;
using Velkor.Zentrix.Shop.Withdraw;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.NoMoney;
using Velkor.Zentrix.Tournaments.Results;

namespace Velkor.Zentrix.Startup;

/// <summary>
/// The composition root of a session: it creates all features of the signed-in player in the order of their dependencies. They are local
/// variables, so that the compiler rejects any use before their creation. Callbacks connect features to later ones.
/// </summary>
sealed class PlayerFeatures(
    Session session, Authentication authentication, StartupTimings times, DeepLinks links, FirebaseRemoteConfigService remoteConfig,
    NotificationsService notifications, NotificationPermission permission, AdService adService) : BaseDisposable
{
    /// <summary>Completes when the menu is shown.</summary>
    public async Task StartAsync()
    {
        var settings = Own(new PlayerSettings(session));
        var location = Own(new LocationGate(session));
        var configuration = Own(new Configuration(session, remoteConfig));
        var profile = Own(new PlayerProfile(session, configuration));
        var progress = Own(new PlayerProgress(session, profile));
        var ads = Own(new AdSequenceRunner(session, adService));
        var analytics = Own(new PlayerAnalytics(session));
        await location.WaitUntilIpAllowedAsync("application_initialize");
        times.Report("startup_check_location");

        // Independent features load in parallel.
        await session.LoadAsync(
            times.Measure("update_common_config", configuration.LoadAsync),
            times.Measure("startup_profile_init", async () =>
            {
                await profile.LoadAsync();
                analytics.TrackPlayer();
            }),
            progress.LoadAsync);
        analytics.TrackGroups(configuration);
        var tutorialAnalytics = Own(new TutorialAnalytics(session));
        var modifiers = Own(new ActiveModifiers(profile.Loaded.ActiveModifiers ?? [])).Modifiers;
        if (configuration.WelcomePush is { } welcome) Own(new WelcomePush(session, welcome, permission, notifications));

        var group = configuration.Tournaments;
        var tournaments = Own(new PlayerTournaments(session, configuration, location, profile, progress, ads));
        Own(tournaments.GameFinished.Subscribe(tutorialAnalytics.OnGameFinished));
        var flights = new RewardFlights(session) { IsPlaying = () => tournaments.IsPlaying };
        var bonus = Own(new DailyBonus(session, progress, flights, configuration.DailyBonusGroup));
        var gifts = Own(new PlayerGifts(session, progress, flights, ads));
        var shop = Own(new PlayerShop(session, configuration, profile, links));
        var leaderboards = Own(new PlayerLeaderboards(session, profile, tournaments));
        var events = Own(new GameEvents(session, tournaments));
        var trophyRoads = Own(new TrophyRoads(session, progress, events));

        // Submits the score of a game that was left open, because it affects everything below.
        await session.LoadAsync(tournaments.SettleLastAsync);
        await session.LoadAsync(
            times.Measure("startup_tournaments_repository_initialized", tournaments.LoadAsync),
            times.Measure("startup_leaderboards_repository_initialized", leaderboards.LoadAsync),
            times.Measure("startup_trophy_road_events_repository_initialized", trophyRoads.LoadAsync),
            times.Measure("startup_shop_initialized", shop.LoadAsync),
            bonus.LoadAsync, gifts.LoadAsync);
        // Events need the loaded tournaments.
        await session.LoadAsync(times.Measure("startup_tournaments_events_repository_initialized", events.LoadAsync));

        var activities = Own(new PlayerActivities(session, tournaments, leaderboards) { AnimatePrizes = flights.AnimatePrizesAsync });
        var offers = Own(new SpecialOffers(session, shop));
        var withdrawals = Own(new Withdrawals(session, configuration, location, permission, profile)
        {
            ConfirmEmailAsync = () => SignUp().Answer,
        });
        var road = new LevelRoad(session, progress) { AnimateRewards = flights.FlyAsync };
        var tournamentEvents = new TournamentEvents(session, group, modifiers, tournaments, events);

        var icons = new EventIcons(leaderboards, events, tournamentEvents, trophyRoads, road, new OfferIcon(offers).Node);
        var giftTab = new GiftTab(session, bonus, gifts);
        var walletTab = new WalletTab(session, shop, offers, withdrawals);
        var menu = session.Open(new MainMenu(
            session, links, road, flights, tournaments, leaderboards, activities, offers, icons, giftTab, walletTab, group.IsAdsTournamentsVisible)
        {
            OpenSettings = OpenSettings,
        });
        menu.Node.Own(session.Enter(AppState.Menu));
        times.Report("main_screen_loaded", AnalyticEventType.User);

        Own(new BlockedAccount(session));
        location.RecheckOnFocus();
        var freeTournament = Own(new FreeTournamentOffer(session, tournaments, group.IsAdsTournamentsVisible));
        var rateUs = Own(new RatingRequest(session, configuration.Misc?.RateUs, activities.Finished, permission)
        {
            IsBeginner = () => !freeTournament.IsDone,
        });
        var popups = Own(new MenuScreenChain(session, flights, activities, bonus, freeTournament, offers, road, tournamentEvents, rateUs, menu.ShowEvent));

        // Connects the tournaments to features that were created after them.
        var noMoney = new NoMoneyRouter(session, group, tournaments.Entries, tournaments.Participations)
        {
            Play = Play,
            OpenGifts = () => menu.Show(MenuTab.Gift),
            OpenShop = PlayerShop.IsAvailable ? menu.OpenShop : null,
            ShowOffer = reason => offers.ShowAsync(reason),
        };
        Own(tournaments.EntryUnaffordable.Subscribe(ShowNoMoney));
        var resultClosed = new ReactiveTrigger();
        Own(tournaments.ResultRequested.Subscribe(ShowResult));
        Own(tournaments.ReturnedWithoutResult.Subscribe(() => _ = ShowPopupsAsync()));
        times.Report("loading_screen_closed");
        times.Report("startup_initialize_finished");
        AddDevTools();
        ShowFirstScreens();

        // The onboarding comes before the menu's popups.
        async void ShowFirstScreens()
        {
            if (authentication.IsAccountLost) await OfferSignInAsync();
            var onboarding = Own(new OnboardingFlow(session, profile, progress, flights, permission, tournaments, leaderboards)
            {
                SignIn = () => SignIn(),
                ShowTournaments = menu.ShowTournaments,
            });
            await onboarding.ShowAsync();
            await WhileAlive(permission.Answered);
            // If the player has left the first page, for example to get gems, the popups wait until they return to it.
            menu.HomeTabOpened += () => _ = ShowPopupsAsync();
            // The popups follow after the game.
            if (tournaments.IsPlaying) return;
            // If the result of the last game is open, only prizes follow it, and no offers.
            if (session.HasNotices) await popups.ShowResultsAsync();
            else await ShowPopupsAsync();
        }

        // An account is lost when its password is changed on another device, when it is deleted, or when this device loses its data.
        async Task OfferSignInAsync()
        {
            await WhileAlive(permission.Answered);
            if (await WhileAlive(session.Open(new LostAccountScreen()).Answer)) await WhileAlive(SignIn().Closed);
            authentication.IsAccountLost = false;
        }

        SignInScreen SignIn() => session.Open(new SignInScreen(session, profile, authentication));

        SignUpScreen SignUp() => session.Open(new SignUpScreen(session, profile, authentication));

        void OpenSettings()
        {
            tournamentEvents.CloseScreen();
            session.Open(new ProfileSettingsScreen(session, profile, authentication, settings, permission));
        }

        void Play(TournamentEntry entry) => tournaments.PlayAsync(entry);

        // The popups follow, unless the player goes to the shop, the gifts or a free game.
        async void ShowNoMoney(TournamentEntry entry)
        {
            if (!await WhileAlive(noMoney.ShowAsync(entry))) await ShowPopupsAsync();
        }

        async void ShowResult(Participation participation)
        {
            var isPlayAgainLocked = tournaments.IsPlayAgainLocked;
            var entries = tournamentEvents.FindEntries(participation.Tournament) ?? tournaments.Entries;
            var screen = session.Open(new TournamentLeaderboardScreen(session, participation, entries, group.IsAdsTournamentsVisible, isPlayAgainLocked ? null : Play));
            activities.MarkSeen(participation.Id);
            var isDone = await WhileAlive(screen.Answer);
            resultClosed.Notify();
            // If the player plays again, nothing may delay the game. The popups follow after its result.
            if (!isDone || isPlayAgainLocked) return;
            _ = permission.AskAsync("profile_settings");
            await ShowPopupsAsync();
        }

        // Waits for the permission prompt, which would cover the popups. During a game, nothing is shown: the popups follow after it.
        async Task ShowPopupsAsync()
        {
            await WhileAlive(permission.Answered);
            if (!tournaments.IsPlaying && !tournaments.IsPlayAgainLocked) await popups.ShowAsync();
        }

        // Only the developer console opens these.
        void AddDevTools()
        {
            var navigation = new TutorialNavigation(
                OpenGames: () => menu.Show(MenuTab.Main),
                OpenRecent: () => menu.Show(MenuTab.Recent),
                OpenWallet: () => menu.Show(MenuTab.Wallet),
                ShowTournaments: menu.ShowTournaments,
                ResultClosed: resultClosed,
                SignUp: () => SignUp(),
                Withdraw: () => _ = withdrawals.StartAsync());
            Own(new DevPayments(session, shop, withdrawals));
            Own(new DevScreens(session, permission, tournaments, leaderboards, activities, events) { FindIcon = menu.ShowEvent });
            Own(new DevTutorials(session, profile, progress, flights, tournaments, leaderboards, bonus, road, navigation, configuration.DailyQuestGroup));
        }
    }
}
