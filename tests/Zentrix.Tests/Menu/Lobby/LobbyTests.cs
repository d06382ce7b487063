/*
 * Plays through the lobby: pressing a game, browsing its tournaments, starting one, and taking
 * pictures of the screens in each language. The nested Menu builds the lobby on lists that it
 * keeps, so a test can offer tournaments, games or challenges at any time. Starting a tournament
 * goes through one shared command, whose subscriber records the name in Played. Tests create the
 * session first and the Menu on top of it, so the lobby is disposed before the session.
 */
using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards.Data;
using Velkor.Zentrix.Menu.Lobby;
using Velkor.Zentrix.Menu.Lobby.Challenges;
using Velkor.Zentrix.Menu.Lobby.Tournaments;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments.Data;
using Zentrix.Tests.Leaderboards;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Menu.Lobby;

public sealed class LobbyTests
{
    /// <summary>
    /// Each case but "new" breaks one condition for starting at once: Blocks was played before, the
    /// free entry is locked, or its timer still runs. The tournament list must then open instead,
    /// and nothing may be played.
    /// </summary>
    [Theory]
    [InlineData("new", "Lucky Coin")]
    [InlineData("played", "")]
    [InlineData("locked", "")]
    [InlineData("used", "")]
    public void The_first_game_starts_at_once_if_a_free_entry_is_open(string situation, string expected)
    {
        using var page = new TestSession();
        using var lobby = new Menu(page);
        // The Menu constructor has saved Blocks as played, so a new player's history must be
        // emptied after it.
        if (situation != "played") page.Storage.Save("PLAYED_GAMES_SAVE", new List<string>());
        lobby.Offer("Golden Crown", tokens: 3);
        var free = lobby.Offer("Lucky Coin");
        free.IsLockedByPlayerLevel.Value = situation == "locked";
        if (situation == "used") free.EntryTimerData = new(App.Clock.UtcNow.ToUnixTimeSeconds() + 60);
        page.Game.Run(0.5);

        page.Tap("Blocks");

        Assert.Equal(expected, lobby.Played);
        Assert.Equal(expected == "", page.Root.Find<TournamentSelectorView>() is not null);
    }

    [Fact]
    public void The_list_is_in_the_tournaments_order_and_plays_what_is_pressed()
    {
        using var page = new TestSession();
        using var lobby = new Menu(page);
        // Offer numbers the entries 0, 1 and 2 as they come; raising Duel from 0 to 9 moves it
        // behind the other two.
        lobby.Offer("Duel", tokens: 1).MultipassData.orderIndex = 9;
        lobby.Offer("Lucky Coin");
        lobby.Offer("Gem Rush", gems: 50);
        page.Game.Run(0.5);
        page.Tap("Blocks");
        page.Game.Run(0.5);

        Assert.Equal(["Lucky Coin", "Gem Rush", "Duel"], page.Root.FindAll<TournamentItemWidget>().Select(item => item.TournamentTitleLabel.Text));
        // Duel's fee of 1 is shown as $1, and no other entry here has such a fee.
        page.Tap("$1");
        Assert.Equal("Duel", lobby.Played);
    }

    [Fact]
    public void A_list_that_cant_be_built_leaves_the_games_to_choose_from()
    {
        using var page = new TestSession();
        using var lobby = new Menu(page);
        // A missing name makes building the list fail; the test then expects no half-built list
        // and a game selector that is still active.
        lobby.Offer("Duel", tokens: 1).MultipassData.name = null!;
        page.Game.Run(0.5);

        page.Tap("Blocks");
        page.Game.Frame();

        Assert.Null(page.Root.Find<TournamentSelectorView>());
        Assert.True(page.Root.Find<GameSelectorView>()!.Node.Active);
    }

    [Theory, InEveryLanguage]
    public void Pictures(string language)
    {
        using var page = new TestSession();
        Translations.Language = language;
        using var lobby = new Menu(page);
        page.Game.Run(0.5);
        page.Tap(Kit.Translate(GameType.Blocks.Title));
        page.Save($"lobby-no-tournaments-{language}");
        page.Game.Tap(page.Root.Find<TournamentSelectorView>()!.BackButton);
        lobby.Offer("Sunrise Cup", gems: 20, prize: new() { tickets = 115 }).MultipassData.entryCost =
            new() { adAllowed = true, options = [new(tokens: 0, tickets: 20, medalsMultiplayer: 5)] };
        lobby.Offer("Lucky Coin", prize: new() { tokens = 0.85 });
        // Has the name and prize of the entry before, but with 543 seconds, or 9:03, left on its
        // timer, so both states appear in one list.
        lobby.Offer("Lucky Coin", prize: new() { tokens = 0.85 }).EntryTimerData = new(App.Clock.UtcNow.ToUnixTimeSeconds() + 543);
        lobby.Offer("Golden Crown", tokens: 3, prize: new() { tokens = 27.5 });
        lobby.Offer("The Great International Tournament of Champions", tokens: 150.5, gems: 12_000, prize: new() { tokens = 125_000 });
        lobby.Offer("Duel", tokens: 5, prize: new() { tokens = 9 }).IsLockedByPlayerLevel.Value = true;
        AddChallenge(Rooms.Challenge(ChallengeType.HardLeague, players: 0, ownPlace: 0, left: TimeSpan.FromHours(60)));
        AddChallenge(Rooms.Challenge(ChallengeType.GemsLeague, players: 9, ownPlace: 7, left: TimeSpan.FromHours(5)));
        page.Save($"lobby-one-game-{language}");
        lobby.Games.Add(new() { type = GameType.Match3, scene = "Match3" });
        page.Save($"lobby-games-{language}");

        page.Tap(Kit.Translate(GameType.Blocks.Title));
        page.Save($"lobby-tournaments-{language}");
        page.Game.Run(1);
        Velkor.Engine.App.Pointer.Scroll(new(0, -3000));
        page.Save($"lobby-tournaments-end-{language}");

        page.Game.Tap(page.Root.Find<LeaderboardItemWidget>()!.UnlockButton);
        page.Save($"lobby-unlock-{language}");

        void AddChallenge(LeaderboardParticipationData challenge) => lobby.Challenges.LeaderboardParticipations.Add(challenge.id, challenge);
    }

    /// <summary>
    /// Owns a lobby built on the given session. The public lists are the very objects the lobby
    /// receives, so adding to them is how tests change what it shows.
    /// </summary>
    sealed class Menu : IDisposable
    {
        readonly ObservableCommand _refresh = new();
        readonly LobbyEntity _lobby;

        public Menu(TestSession page)
        {
            // Saved before the lobby is built, so that by default pressing Blocks opens the list
            // instead of starting a free entry.
            page.Storage.Save("PLAYED_GAMES_SAVE", new List<string> { "Blocks" });
            var play = new ObservableCommand<TournamentInfoData>();
            // Appends instead of replacing, so starting Duel twice would give DuelDuel and fail
            // the test.
            play.Subscribe(entry => Played += entry.MultipassData.name);
            var view = page.UiBuilderCtx.MainScreensRoot.Instantiate(LobbyTemplate.Build);
            _lobby = new(new()
            {
                View = view,
                TournamentGroupConfig = new ObservableValue<TournamentGroupConfig>(new() { IsAdsTournamentsVisible = true }),
                Games = Games,
                AllTournaments = Entries,
                PlayInTournamentCommand = play,
                LastPlayTournamentData = new(),
                RefreshTournamentsUiListCommand = _refresh,
                SelectGameCommand = new(),
                BackToLobbyCommand = new(),
                RemoteKeyValueStorage = page.Storage,
                ActivitiesCtx = new()
                {
                    PrefsKeyValueStorage = page.Storage,
                    AllTournaments = Entries,
                    PlayInTournamentCommand = play,
                    Session = page.Session,
                    LeaderboardsCtx = Challenges,
                },
                UiBuilderCtx = page.UiBuilderCtx,
            });
        }

        public ObservableList<GameData> Games { get; } = [new() { type = GameType.Blocks, scene = "Blocks" }];

        public ObservableList<TournamentInfoData> Entries { get; } = [];

        public LeaderboardsCtx Challenges { get; } = Boards.NewCtx();

        public string Played { get; private set; } = "";

        /// <summary>
        /// Adds a tournament at the end of the order, then asks the lobby to refresh. Without a fee
        /// it is an ad entry with the yellow theme; tokens 150.5 with gems 12,000 match the second
        /// case, tokens 3 alone the third, and gems 50 alone the last. The returned entry is the
        /// object in the list, so the caller can still lock it or set its timer.
        /// </summary>
        public TournamentInfoData Offer(string name, double tokens = 0, uint gems = 0, RewardData prize = default)
        {
            var tournament = Tournaments.Rooms.Tournament(name);
            (tournament.totalReward, tournament.orderIndex, tournament.unlockLevel) = (prize, (uint)Entries.Count, 7);
            var entry = new TournamentInfoData
            {
                MultipassData = tournament,
                IsAdsEntry = tokens == 0 && gems == 0,
                HardEntryFee = tokens,
                GemsEntryFee = gems,
                TournamentTheme = (tokens, gems) switch
                {
                    (0, 0) => TournamentTheme.YellowTheme,
                    (> 0, > 0) => TournamentTheme.GreenBlueTheme,
                    (> 0, _) => TournamentTheme.GreenTheme,
                    _ => TournamentTheme.BlueTheme,
                },
            };
            Entries.Add(entry);
            _refresh.Execute();
            return entry;
        }

        public void Dispose() => _lobby.Dispose();
    }
}
