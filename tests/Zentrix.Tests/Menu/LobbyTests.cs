using Velkor.Engine;
using Velkor.Engine.Input;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Menu;
using Velkor.Zentrix.Shop.Offers;
using Velkor.Zentrix.Tournaments;
using Zentrix.Tests.Sessions.Analytics;
using Zentrix.Tests.Shop;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Menu;

public sealed class LobbyTests
{
    [Theory]
    [InlineData("new", "Lucky Coin")]
    [InlineData("played", "")]
    [InlineData("locked", "")]
    [InlineData("used", "")]
    public void The_first_game_starts_at_once_if_a_free_entry_is_open(string situation, string expected)
    {
        using var page = new TestSession();
        var lobby = Open(page);
        if (situation != "played") page.Session.Storage.Save("PLAYED_GAMES_SAVE", new List<string>());
        lobby.Offer("Golden Crown", cash: 3);
        var free = lobby.Offer("Lucky Coin");
        free.IsLocked.Value = situation == "locked";
        if (situation == "used") free.Timer = new(App.Clock.UtcNow.AddSeconds(60));

        page.Tap("Blocks");

        Assert.Equal(expected, lobby.Played);
        Assert.Equal(expected == "", page.Root.Find<TournamentList>() is not null);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_result_shows_a_message_and_a_badge_until_the_player_views_it(bool isDragged)
    {
        using var page = new TestSession();
        var menu = Open(page);
        var room = TestRooms.Room(TestRooms.Tournament(), played: 9, ownPlace: 2);
        menu.Seats.Add(room.Id, room);
        page.Game.Run(1);
        Assert.False(page.Game.Sees("1"));

        room.State.Value = ParticipationState.Results;
        menu.Seats[room.Id] = room;
        page.Game.Run(1);
        Assert.True(page.Game.Sees("1"));
        page.Tap("2nd place. See how it went");
        Assert.Same(room, menu.Result);

        if (isDragged) DragToNextPage();
        else page.Tap("My games");
        page.Game.Run(1);
        Assert.True(page.Game.Sees("Lucky Coin"));
        page.Tap("Continue");
        page.Game.Run(1);
        Assert.False(page.Game.Sees("1"));

        void DragToNextPage()
        {
            var at = page.Root.ScreenRect.Center;
            App.Pointer.Press(at);
            for (var way = 0; way <= 600; way += 20) App.Pointer.Move(at with { X = at.X - way });
            page.Game.Run(1);
            Assert.False(page.Game.Sees("Lucky Coin"), "The finger still holds the page");
            App.Pointer.Release(at);
        }
    }

    [Fact]
    public void The_list_is_in_the_tournaments_order_and_plays_what_is_pressed()
    {
        using var page = new TestSession();
        var lobby = Open(page);
        lobby.Offer("Duel", cash: 1).Tournament.OrderIndex = 9;
        lobby.Offer("Lucky Coin");
        lobby.Offer("Gem Rush", gems: 50);
        page.Tap("Blocks");
        page.Game.Run(0.5);

        string[] names = ["Duel", "Lucky Coin", "Gem Rush"];
        Assert.Equal(["Lucky Coin", "Gem Rush", "Duel"], page.Root.FindAll<Velkor.Engine.Widgets.Label>().Select(label => label.Text).Where(names.Contains));
        page.Tap("$1");
        Assert.Equal("Duel", lobby.Played);
    }

    [Fact]
    public void Escape_returns_to_the_main_page_and_then_closes_the_tournament_list()
    {
        using var page = new TestSession();
        var lobby = Open(page);
        page.Tap("Blocks");
        page.Game.Run(0.5);
        page.Tap("My games");
        PressEscape();
        Assert.Equal(MenuTab.Main, lobby.Menu.Tab);
        Assert.NotNull(page.Root.Find<TournamentList>());
        PressEscape();
        Assert.Null(page.Root.Find<TournamentList>());

        void PressEscape()
        {
            App.Keyboard.Press(Key.Escape);
            page.Game.Run(0.5);
            App.Keyboard.Release(Key.Escape);
        }
    }

    [Fact]
    public void Gift_views_are_reported_once_and_shop_views_only_when_opened_from_elsewhere()
    {
        using var page = new TestSession();
        var menu = Open(page).Menu;
        menu.Show(MenuTab.Gift);
        menu.Show(MenuTab.Gift);
        page.Game.Run(0.5);
        App.Pointer.Press(new(900, 960));
        App.Pointer.Move(new(880, 960));
        App.Pointer.Move(new(180, 960));
        App.Pointer.Release(new(180, 960));
        page.Game.Run(0.5);
        Assert.Equal(MenuTab.Wallet, menu.Tab);
        Assert.Equal(["gift_view"], SentViews());
        menu.OpenShop("combined_main");
        Assert.Equal(["gift_view", "purchase_view"], SentViews());

        static IEnumerable<string> SentViews() => TestAnalytics.Sent().Select(line => line.Split(' ')[0]).Where(name => name.EndsWith("_view"));
    }

    [Fact]
    public void An_invalid_tournament_doesnt_hide_the_others()
    {
        using var page = new TestSession();
        var lobby = Open(page);
        lobby.Offer("Duel", cash: 1).Tournament.Name = null!;
        lobby.Offer("Cup", cash: 2);

        page.Tap("Blocks");
        page.Game.Frame();

        Assert.True(page.Game.Sees("Cup"));
    }

    [Theory, InEveryLanguage]
    public void Pictures(string language)
    {
        using var page = new TestSession();
        Translations.Language = language;
        var lobby = Open(page);
        lobby.Seats["over"] = TestRooms.Room(TestRooms.Tournament(), played: 10, ownPlace: 3, ParticipationState.Results);
        page.Save($"lobby-result-{language}");
        page.Game.Run(7);
        foreach (var tab in new[] { MenuTab.Recent, MenuTab.Wallet, MenuTab.Main })
        {
            lobby.Menu.Show(tab);
            page.Save($"menu-{tab}-{language}");
        }
        page.Tap(LocalizedText.Translate(GameType.Blocks.Title));
        page.Save($"lobby-no-tournaments-{language}");
        lobby.Menu.GoBack();
        lobby.Offer("Sunrise Cup", gems: 20, prize: new() { Gems = 115 }).Tournament.EntryCost =
            new() { AdAllowed = true, Options = [new(Cash: 0, Gems: 20, MedalMultiplier: 5)] };
        lobby.Offer("Lucky Coin", prize: new() { Cash = 0.85 });
        lobby.Offer("Lucky Coin", prize: new() { Cash = 0.85 }).Timer = new(App.Clock.UtcNow.AddSeconds(543));
        var crown = lobby.Offer("Golden Crown", cash: 3, prize: new() { Cash = 27.5 });
        lobby.Offer("The Great International Tournament of Champions", cash: 150.5, gems: 12_000, prize: new() { Cash = 125_000 });
        lobby.Offer("Duel", cash: 5, prize: new() { Cash = 9 }).IsLocked.Value = true;
        lobby.Add(TestRooms.Challenge(PrizeCurrency.Cash, players: 0, ownPlace: 0, left: TimeSpan.FromHours(60)));
        lobby.Add(TestRooms.Challenge(PrizeCurrency.Gems, players: 9, ownPlace: 7, left: TimeSpan.FromHours(5)));
        lobby.AddGame(GameType.Match3);
        page.Save($"lobby-games-{language}");

        page.Tap(LocalizedText.Translate(GameType.Blocks.Title));
        page.Save($"lobby-tournaments-{language}");
        App.Pointer.Move(new(540, 1200));
        App.Pointer.Scroll(new(0, -3000));
        page.Save($"lobby-tournaments-end-{language}");
        lobby.Offer(ShopExamples.Pack);
        page.Save($"lobby-tournaments-offer-{language}");
        page.Tap(LocalizedText.Translate("Offer.Title"));
        page.Game.Run(1);
        page.Root.Find<OfferScreen>()!.Close();
        page.Game.Run(0.5);

        page.Tap(LocalizedText.Translate("Challenges.Locked"));
        page.Save($"lobby-unlock-{language}");
        page.Tap(LocalizedText.Translate("Challenges.NotNow"));
        page.Game.Run(0.5);
        crown.IsLocked.Value = true;
        page.Tap(LocalizedText.Translate("Challenges.Locked"));
        page.Save($"lobby-unlock-level-{language}");
        Assert.True(page.Game.Sees(LocalizedText.Translate("Challenges.UnlockLevel", 7)));
    }

    static MainMenu Example(TestSession page) => new MenuFixture(page).Menu;

    static UnlockChallengesScreen UnlockExample() => new(new() { Tournament = TestRooms.Tournament(), Cash = 0.5 });

    static MenuFixture Open(TestSession page)
    {
        var menu = new MenuFixture(page);
        page.Session.Open(menu.Menu);
        page.Game.Run(0.5);
        return menu;
    }
}
