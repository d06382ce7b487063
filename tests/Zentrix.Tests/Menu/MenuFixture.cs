/*
 * Builds a whole main menu for tests on top of a TestSession, wiring leaderboards, events, gifts
 * and offers together in the order in which they need one another. What a test adds goes into the
 * observable collections behind those parts, some of them reached by casting a property to its
 * mutable type. Results flow back through Played, which reads the last attempted entry, and
 * Result, which a subscription fills. Parts are handed to the session with Own, and the fixture
 * has no Dispose of its own.
 */
using Velkor.Engine.Reactive;
using Velkor.Framework.Rx;
using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Ads;
using Velkor.Zentrix.DevTools;
using Velkor.Zentrix.Events;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Menu;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Rewards;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Shop;
using Velkor.Zentrix.Shop.Offers;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Results;
using Zentrix.Tests.Shop;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Menu;

/// <summary>The main menu, after a first game of Blocks. Tests add tournaments, challenges and events.</summary>
sealed class MenuFixture
{
    readonly Session _session;
    readonly PlayerTournaments _tournaments;

    public MenuFixture(TestSession test)
    {
        _session = test.Session;
        // Makes Blocks a game already played, so that pressing it opens the tournament list; tests
        // of a new player empty this afterwards.
        _session.Storage.Save("PLAYED_GAMES_SAVE", new List<string> { "Blocks" });
        _session.Wallet.Update(new() { SoftBalance = 1_250, WithdrawableHardBalance = 7.5 });
        test.Services.PlayerAvatar.Value = TestRooms.Avatar(1);
        _tournaments = TestFeatures.NewTournaments(test);
        // Each request overwrites Result, so it holds the latest one and is null until the first.
        _session.Own(_tournaments.ResultRequested.Subscribe(participation => Result = participation));
        Leaderboards = _session.Own(TestFeatures.NewLeaderboards(test, _tournaments));
        var activities = _session.Own(new PlayerActivities(_session, _tournaments, Leaderboards));
        Progress = TestFeatures.NewProgress(test);
        var road = new LevelRoad(_session, Progress);
        var events = _session.Own(new GameEvents(_session, _tournaments));
        // Tests set the events through this, hence the cast to the mutable type; it would throw
        // here if Running were another kind of observable.
        Running = (ObservableValue<IReadOnlyList<GameEvent>>)events.Running;
        TrophyRoads = _session.Own(new TrophyRoads(_session, Progress, events));
        Modifiers = _session.Own(new ActiveModifiers([]));
        Events = new(_session, new() { ActiveParticipationsLimit = -1 }, Modifiers.Modifiers, _tournaments, events);
        // Menu is assigned further down, so FindIcon looks it up when called; calling it before
        // that assignment would fail on null.
        _session.Own(new DevScreens(_session, TestFeatures.NewPermission(test), _tournaments, Leaderboards, activities, events)
        {
            FindIcon = running => Menu!.ShowEvent(running),
        });
        var flights = new RewardFlights(_session);
        var ads = new AdSequenceRunner(_session, _session.Own(new AdService(test.Services)));
        Bonus = _session.Own(new DailyBonus(_session, Progress, flights, "default"));
        Gifts = _session.Own(new PlayerGifts(_session, Progress, flights, _session.Own(ads)));
        Offers = WalletFixture.NewOffers(test);
        Menu = new(
            _session, _session.Own(new DeepLinks()), road, flights, _tournaments, Leaderboards, activities, Offers, new(Leaderboards, events, Events, TrophyRoads, road),
            new(_session, Bonus, Gifts), WalletFixture.NewTab(test), hasFreeEntries: true);
        AddGame(GameType.Blocks);
    }

    public MainMenu Menu { get; }

    public PlayerProgress Progress { get; }

    public PlayerLeaderboards Leaderboards { get; }

    public ActiveModifiers Modifiers { get; }

    public SpecialOffers Offers { get; }

    public TournamentEvents Events { get; }

    public TrophyRoads TrophyRoads { get; }

    /// <summary>The current events.</summary>
    public ObservableValue<IReadOnlyList<GameEvent>> Running { get; }

    /// <summary>Not loaded yet; the same goes for the gifts.</summary>
    public DailyBonus Bonus { get; }

    public PlayerGifts Gifts { get; }

    /// <summary>The tournament that the player last tried to enter.</summary>
    public string Played => _tournaments.LastEntry?.Tournament.Name ?? "";

    /// <summary>
    /// Writing an entry here is how tests make a tournament's result arrive.
    /// </summary>
    public ObservableMap<string, Participation> Participations => TestFeatures.ParticipationsOf(_tournaments);

    /// <summary>The participation whose result the player last opened.</summary>
    public Participation? Result { get; private set; }

    /// <summary>Opens a room's result or current ranking.</summary>
    public AppScreen OpenResult(Participation participation) =>
        _session.Open(new TournamentLeaderboardScreen(_session, participation, [], hasFreeEntries: true, play: null));

    public void AddGame(GameType game) => ((ObservableList<GameData>)_tournaments.Games).Add(new() { TypeName = game.Name });

    /// <summary>
    /// Adds a tournament that unlocks at level 7 to the end of the order: the first gets index 0,
    /// the next 1. With neither cash nor gems it is free; cash 150.5 with gems 12,000 gives
    /// CashAndGems, cash 3 alone gives Cash, and gems 50 alone gives Gems. The returned entry is
    /// the one in the list, so tests can change it afterwards.
    /// </summary>
    public TournamentEntry Offer(string name, double cash = 0, uint gems = 0, Prize prize = default)
    {
        var entries = (ObservableList<TournamentEntry>)_tournaments.Entries;
        var tournament = TestRooms.Tournament(name);
        (tournament.TotalPrize, tournament.OrderIndex, tournament.UnlockLevel) = (prize, (uint)entries.Count, 7);
        var entry = new TournamentEntry
        {
            Tournament = tournament,
            IsFree = cash == 0 && gems == 0,
            Cash = cash,
            Gems = gems,
            Theme = (cash, gems) switch
            {
                (0, 0) => EntryTheme.Free,
                (> 0, > 0) => EntryTheme.CashAndGems,
                (> 0, _) => EntryTheme.Cash,
                _ => EntryTheme.Gems,
            },
        };
        // Added before the notification, so that whoever handles it finds the entry in the list.
        entries.Add(entry);
        ((ReactiveTrigger)_tournaments.EntriesChanged).Notify();
        return entry;
    }

    /// <summary>The shop's special offer.</summary>
    public void Offer(ProductData pack) => ((ObservableValue<ProductData?>)Offers.Active).Value = pack;

    /// <summary>
    /// Stores by Id, so a second challenge with the same Id replaces the first; the assignment's
    /// value is the challenge itself, which tests go on to use.
    /// </summary>
    public LeaderboardPeriod Add(LeaderboardPeriod challenge) => Leaderboards.Periods[challenge.Id] = challenge;
}
