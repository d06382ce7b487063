/*
 * Runs the main menu by pointer and keyboard as a player would: choosing a game and a tournament,
 * moving between tabs, and learning of finished tournaments. Each test makes a TestSession and has
 * the menu of a new MenuFixture built on it, mostly through Open. The test then adds offers,
 * participations or challenges through the fixture, lets time run, and looks at the visible text
 * or at what the fixture recorded in Played and Result. Simulated time has to pass between a
 * change and its check, as messages and page changes take a while.
 */
using Velkor.Engine;
using Velkor.Engine.Input;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Menu;
using Velkor.Zentrix.Shop;
using Velkor.Zentrix.Shop.Offers;
using Velkor.Zentrix.Tournaments;
using Zentrix.Tests.Analytics;
using Zentrix.Tests.Shop;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Menu;

public sealed class LobbyTests
{
    /// <summary>
    /// Golden Crown costs cash, so Lucky Coin is the one free entry. It starts directly for a
    /// player with no games behind them; a played game, a lock or a running timer each lead to the
    /// list instead.
    /// </summary>
    [Theory]
    [InlineData("new", "Lucky Coin")]
    [InlineData("played", "")]
    [InlineData("locked", "")]
    [InlineData("used", "")]
    public void The_first_game_starts_at_once_if_a_free_entry_is_open(string situation, string expected)
    {
        using var test = new TestSession();
        var lobby = Open(test);
        // MenuFixture records Blocks as played, so the history is emptied after Open.
        if (situation != "played") test.Session.Storage.Save("PLAYED_GAMES_SAVE", new List<string>());
        lobby.Offer("Golden Crown", cash: 3);
        var free = lobby.Offer("Lucky Coin");
        free.IsLocked.Value = situation == "locked";
        if (situation == "used") free.Timer = new(App.Clock.UtcNow.AddSeconds(60));

        test.Tap("Blocks");

        Assert.Equal(expected, lobby.Played);
        Assert.Equal(expected == "", test.Root.Find<TournamentList>() is not null);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_result_shows_a_message_and_a_badge_until_the_player_views_it(bool isDragged)
    {
        using var test = new TestSession();
        var menu = Open(test);
        var participation = TestRooms.Participation(TestRooms.Tournament(), played: 9, ownPlace: 2);
        menu.Participations.Add(participation.Id, participation);
        test.Game.Run(1);
        Assert.False(test.Game.Sees("1"));

        // The state is set before the same object is stored again, so whoever reacts to the map's
        // change already finds the result.
        participation.State.Value = ParticipationState.Results;
        menu.Participations[participation.Id] = participation;
        test.Game.Run(0.4);
        // At 0.4 seconds the message can be seen but must not take the press yet; the same press
        // after another second opens the result.
        test.Tap("2nd place. See how it went");
        Assert.True(menu.Result is null, "The press was meant for the screen below the message");
        test.Game.Run(1);
        Assert.True(test.Game.Sees("1"));
        test.Tap("2nd place. See how it went");
        Assert.Same(participation, menu.Result);

        if (isDragged) DragToNextPage();
        else test.Tap("My games");
        test.Game.Run(1);
        Assert.True(test.Game.Sees("Lucky Coin"));
        test.Tap("Continue");
        test.Game.Run(1);
        Assert.False(test.Game.Sees("1"));

        void DragToNextPage()
        {
            var start = test.Root.ScreenRect.Center;
            App.Pointer.Press(start);
            // Moves 600 pixels left in steps of 20. The next page's content must not appear until
            // the finger lifts.
            for (var distance = 0; distance <= 600; distance += 20) App.Pointer.Move(start with { X = start.X - distance });
            test.Game.Run(1);
            Assert.False(test.Game.Sees("Lucky Coin"), "The finger still holds the page");
            App.Pointer.Release(start);
        }
    }

    [Fact]
    public void The_message_about_a_new_result_waits_until_the_ranking_of_another_game_is_closed()
    {
        using var test = new TestSession();
        var menu = Open(test);
        var earlier = TestRooms.Participation(TestRooms.Tournament(), played: 9, ownPlace: 2, ParticipationState.Results);
        var open = TestRooms.Participation(TestRooms.Tournament(), played: 3, ownPlace: 1);
        var screen = menu.OpenResult(open);
        // Stored while the ranking of another game is on top, so its message has to wait.
        menu.Participations[earlier.Id] = earlier;
        test.Game.Run(1);
        Assert.False(test.Game.Sees("2nd place. See how it went"));

        screen.Close();
        test.Game.Run(2);
        Assert.True(test.Game.Sees("2nd place. See how it went"));

        // Opening a ranking again must take the visible message away within a tenth of a second.
        menu.OpenResult(open);
        test.Game.Run(0.1);
        Assert.False(test.Game.Sees("2nd place. See how it went"));

        // The open ranking doesn't update by itself, so the player learns of its end at once.
        open.State.Value = ParticipationState.Results;
        menu.Participations[open.Id] = open;
        test.Game.Run(1);
        Assert.True(test.Game.Sees("1st place. See how it went"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_message_about_a_new_result_waits_for_other_screens_even_after_its_ranking_was_open(bool isNotice)
    {
        using var test = new TestSession();
        var menu = Open(test);
        var participation = TestRooms.Participation(TestRooms.Tournament(), played: 3, ownPlace: 1);
        // Opened and closed at once, so the game's own ranking is no longer on screen when its
        // result arrives. The screen opened next, of either kind, has to hold the message back.
        menu.OpenResult(participation).Close();
        test.Session.Open<AppScreen>(isNotice ? new GameLostScreen() : new BonusCashScreen());
        test.Game.Run(0.5);
        participation.State.Value = ParticipationState.Results;
        menu.Participations[participation.Id] = participation;
        test.Game.Run(2);
        Assert.False(test.Game.Sees("1st place. See how it went"));
    }

    [Fact]
    public void Tournaments_are_listed_in_order_and_start_when_pressed()
    {
        using var test = new TestSession();
        var lobby = Open(test);
        // Offer gives the entries the order 0, 1 and 2; with 9, Duel goes last although it was
        // added first.
        lobby.Offer("Duel", cash: 1).Tournament.OrderIndex = 9;
        lobby.Offer("Lucky Coin");
        lobby.Offer("Gem Rush", gems: 50);
        test.Tap("Blocks");
        test.Game.Run(0.5);

        string[] names = ["Duel", "Lucky Coin", "Gem Rush"];
        Assert.Equal(["Lucky Coin", "Gem Rush", "Duel"], test.Root.FindAll<Velkor.Engine.Widgets.Label>().Select(label => label.Text).Where(names.Contains));
        test.Tap("$1");
        Assert.Equal("Duel", lobby.Played);
    }

    [Fact]
    public void Pressing_a_locked_tournament_shows_which_level_unlocks_it()
    {
        using var test = new TestSession();
        // The level 7 in the texts below comes from MenuFixture.Offer, which sets it for each
        // tournament.
        Open(test).Offer("Duel", cash: 1).IsLocked.Value = true;
        test.Tap("Blocks");
        test.Game.Run(0.5);
        test.Tap("Level 7");
        test.SaveScreenshot("tournament-locked");
        Assert.True(test.Game.Sees("This tournament unlocks at level 7. Every game you play brings you closer."));
    }

    /// <summary>
    /// Two steps back are needed from My games: the first returns to Main with the tournament list
    /// still open, the second closes the list. Escape and the Play tab must behave alike.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Escape_and_the_first_tab_return_to_the_main_page_and_then_close_the_tournament_list(bool usesEscape)
    {
        using var test = new TestSession();
        var lobby = Open(test);
        test.Tap("Blocks");
        test.Game.Run(0.5);
        test.Tap("My games");
        GoBack();
        Assert.Equal(MenuTab.Main, lobby.Menu.Tab);
        Assert.NotNull(test.Root.Find<TournamentList>());
        GoBack();
        Assert.Null(test.Root.Find<TournamentList>());

        void GoBack()
        {
            if (usesEscape) App.Keyboard.Press(Key.Escape);
            else test.Tap("Play");
            test.Game.Run(0.5);
            // Released each time, so that the second round is a fresh press; in the tab variant no
            // key was pressed.
            App.Keyboard.Release(Key.Escape);
        }
    }

    [Fact]
    public void Gift_views_are_reported_once_and_shop_views_only_when_opened_from_elsewhere()
    {
        using var test = new TestSession();
        var menu = Open(test).Menu;
        // Showing the tab that is already open must not count as a second view.
        menu.Show(MenuTab.Gift);
        menu.Show(MenuTab.Gift);
        test.Game.Run(0.5);
        App.Pointer.Press(new(900, 960));
        App.Pointer.Move(new(880, 960));
        // Dragging 700 pixels further left turns from Gift to Wallet, which must not be reported
        // as a shop view; OpenShop below must be.
        App.Pointer.Move(new(180, 960));
        App.Pointer.Release(new(180, 960));
        test.Game.Run(0.5);
        Assert.Equal(MenuTab.Wallet, menu.Tab);
        Assert.Equal(["gift_view"], SentViews());
        menu.OpenShop("combined_main");
        Assert.Equal(["gift_view", "purchase_view"], SentViews());

        // A sent line starts with the event's name, so the part before the first space is
        // compared, and events that aren't views are dropped.
        static IEnumerable<string> SentViews() => TestAnalytics.Sent().Select(line => line.Split(' ')[0]).Where(name => name.EndsWith("_view"));
    }

    [Fact]
    public void An_invalid_tournament_doesnt_hide_the_others()
    {
        using var test = new TestSession();
        var lobby = Open(test);
        // Duel comes first in the order, so the failure over its missing name must not stop the
        // list before it reaches Cup.
        lobby.Offer("Duel", cash: 1).Tournament.Name = null!;
        lobby.Offer("Cup", cash: 2);

        test.Tap("Blocks");
        test.Game.Frame();

        Assert.True(test.Game.Sees("Cup"));
    }

    [Theory, InEveryLanguage]
    public void The_menu_pages_show_no_untranslated_terms(string language)
    {
        using var test = new TestSession();
        Translations.Language = language;
        var lobby = Open(test);
        // Already in the Results state when stored, so the message about it is due for the first
        // picture.
        lobby.Participations["over"] = TestRooms.Participation(TestRooms.Tournament(), played: 10, ownPlace: 3, ParticipationState.Results);
        test.SaveScreenshot($"lobby-result-{language}");
        test.Game.Run(7);
        foreach (var tab in new[] { MenuTab.Recent, MenuTab.Wallet, MenuTab.Main })
        {
            lobby.Menu.Show(tab);
            test.SaveScreenshot($"menu-{tab}-{language}");
        }
        test.Tap(LocalizedText.Translate(GameType.Blocks.Title));
        test.SaveScreenshot($"lobby-no-tournaments-{language}");
        lobby.Menu.GoBack();
        lobby.Offer("Sunrise Cup", gems: 20, prize: new() { Gems = 115 }).Tournament.EntryCost =
            new() { AdAllowed = true, Options = [new(Cash: 0, Gems: 20, MedalMultiplier: 5)] };
        lobby.Offer("Lucky Coin", prize: new() { Cash = 0.85 });
        lobby.Offer("Lucky Coin", prize: new() { Cash = 0.85 }).Timer = new(App.Clock.UtcNow.AddSeconds(543));
        // Kept so that the entry can be locked further down, after the unlock screen was pictured
        // with it open.
        var crown = lobby.Offer("Golden Crown", cash: 3, prize: new() { Cash = 27.5 });
        lobby.Offer("The Great International Tournament of Champions", cash: 150.5, gems: 12_000, prize: new() { Cash = 125_000 });
        lobby.Offer("Duel", cash: 5, prize: new() { Cash = 9 }).IsLocked.Value = true;
        lobby.Add(TestRooms.Challenge(PrizeCurrency.Cash, players: 0, ownPlace: 0, left: TimeSpan.FromHours(60)));
        lobby.Add(TestRooms.Challenge(PrizeCurrency.Gems, players: 9, ownPlace: 7, left: TimeSpan.FromHours(5)));
        lobby.AddGame(GameType.Match3);
        test.SaveScreenshot($"lobby-games-{language}");

        test.Tap(LocalizedText.Translate(GameType.Blocks.Title));
        test.SaveScreenshot($"lobby-tournaments-{language}");
        App.Pointer.Move(new(540, 1200));
        App.Pointer.Scroll(new(0, -3000));
        test.SaveScreenshot($"lobby-tournaments-end-{language}");
        lobby.Offer(ShopExamples.Pack);
        test.SaveScreenshot($"lobby-tournaments-offer-{language}");
        // The offer is opened and closed again, so that its screen doesn't cover the challenge
        // pressed next.
        test.Tap(LocalizedText.Translate("Offer.Title"));
        test.Game.Run(1);
        test.Root.Find<OfferScreen>()!.Close();
        test.Game.Run(0.5);

        test.Tap(LocalizedText.Translate("Challenges.Locked"));
        test.SaveScreenshot($"lobby-unlock-{language}");
        test.Tap(LocalizedText.Translate("Challenges.NotNow"));
        test.Game.Run(0.5);
        // With Golden Crown locked, the same button must lead to a text that names level 7, the
        // level set by Offer.
        crown.IsLocked.Value = true;
        test.Tap(LocalizedText.Translate("Challenges.Locked"));
        test.SaveScreenshot($"lobby-unlock-level-{language}");
        Assert.True(test.Game.Sees(LocalizedText.Translate("Challenges.UnlockLevel", 7)));
    }

    static MainMenu Example(TestSession test) => new MenuFixture(test).Menu;

    static UnlockChallengesScreen UnlockExample() => new(new() { Tournament = TestRooms.Tournament(), Cash = 0.5 });

    /// <summary>
    /// Returns the fixture rather than the menu, because tests add their data through it. The half
    /// second gives the menu time to open before the first press.
    /// </summary>
    static MenuFixture Open(TestSession test)
    {
        var menu = new MenuFixture(test);
        test.Session.Open(menu.Menu);
        test.Game.Run(0.5);
        return menu;
    }
}
