using Velkor.Engine;
using Velkor.Engine.Layout;
using Velkor.Engine.Reactive;
using Velkor.Engine.Widgets;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Account.Screens;
using Velkor.Zentrix.Events;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Menu;
using Velkor.Zentrix.Progress;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Startup;
using Velkor.Zentrix.Tournaments;
using Zentrix.Tests.Analytics;
using Zentrix.Tests.Menu;
using Zentrix.Tests.Net;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Events;

public sealed class TournamentEventTests
{
    [Theory, InEveryLanguage]
    public void The_event_tutorial_runs_once_and_every_unplayed_event_gets_a_welcome(string language)
    {
        using var test = new TestSession();
        Translations.Language = language;
        var menu = Open(test);
        test.Session.Player.GamesCount.Value = 2;
        ShowWelcome();
        Assert.Null(test.Root.Find<EventWelcomeScreen>());

        test.Session.Player.GamesCount.Value = 3;
        menu.Modifiers.Add(new(ModifierType.MedalModifier, 2, App.Clock.UtcNow.AddHours(1)));
        menu.Menu.Show(MenuTab.Recent);
        ShowWelcome();
        test.SaveScreenshot($"event-1-welcome-{language}");
        Tap("Events.Welcome.Show");
        test.SaveScreenshot($"event-2-pointer-{language}");
        Tap("Games.Blocks");
        Assert.NotNull(test.Root.Find<ButtonHintScreen>());
        Tap("Star Week");
        test.SaveScreenshot($"event-3-screen-{language}");

        using (test.Services.Enter(AppState.Game)) test.Game.Run(1);
        Assert.Null(test.Root.Find<TournamentEventScreen>());
        ShowWelcome();
        Tap("Universal.Understood");
        ShowWelcome();
        Assert.Equal([menu.Menu], test.Root.FindAll<AppScreen>());

        menu.Running.Value = [NewEvent(daysLeft: 6)];
        ShowWelcome();
        test.Root.Find<EventWelcomeScreen>()!.GoBack();
        test.Game.Run(1);
        Assert.Equal([menu.Menu], test.Root.FindAll<AppScreen>());

        // Players who have entered the event before aren't welcomed again, even if the server no longer lists that game.
        var nextRun = NewEvent(daysLeft: 5);
        nextRun.Tournament.Participations.Add(TestRooms.Participation(nextRun.Tournament, played: 1, ownPlace: 1));
        foreach (var run in new[] { nextRun, NewEvent(daysLeft: 4) })
        {
            menu.Running.Value = [run];
            ShowWelcome();
            Assert.Equal([menu.Menu], test.Root.FindAll<AppScreen>());
        }

        void ShowWelcome()
        {
            _ = menu.Events.ShowWelcomeAsync(menu.Menu.ShowEvent);
            test.Game.Run(1);
        }

        void Tap(string term)
        {
            test.Tap(LocalizedText.Translate(term));
            test.Game.Run(1);
        }
    }

    [Fact]
    public void The_tooltip_with_the_exact_gems_is_drawn_above_the_event_screen()
    {
        using var test = new TestSession();
        var menu = Open(test);
        menu.Events.Show((TournamentEvent)menu.Running.Value[0]);
        test.Game.Run(1);
        var below = App.Scenes.Root.Find<ExactGemsTooltip>()!.Node;
        using var before = test.Game.Draw();
        test.Tap("1.2K");
        test.Game.Run(1);
        using var after = test.Game.Draw();
        var (x, y) = ((int)below.ScreenRect.Center.X / 2, (int)(Screen.Size.Y - below.ScreenRect.Bottom) / 2 - 4);
        Assert.NotEqual(before.GetPixel(x, y), after.GetPixel(x, y));
    }

    [Fact]
    public void Opening_the_settings_closes_the_event_screen()
    {
        using var online = new OnlineGame();
        OpenEvent(online);
        Assert.NotNull(App.Scenes.Root.Find<TournamentEventScreen>());
        online.Game.Tap(App.Scenes.Root.Find<AppBar>()!.Node.FindAll<AvatarView>().First());
        online.Game.Run(1);
        Assert.NotNull(App.Scenes.Root.Find<ProfileSettingsScreen>());
        Assert.Null(App.Scenes.Root.Find<TournamentEventScreen>());
    }

    [Fact]
    public void Playing_an_event_game_again_stays_in_the_event()
    {
        using var online = new OnlineGame();
        OpenEvent(online);
        online.Game.Tap(App.Scenes.Root.FindAll<TournamentCard>().Last().Node.FindAll<Button>().Last());
        online.WaitUntil(() => App.Scenes.Root.Find<GameHost>() is not null);
        // The server rejects scores that are impossible in so short a time.
        online.Game.Time.Advance(60);
        online.ClickThrough(() => CountEntries() == 2, "Play again", "Got it");

        static int CountEntries() => TestAnalytics.Sent().Count(line => line.StartsWith("currency_spend ") && line.Contains(" source=match3_event "));
    }

    static TournamentEventScreen Example(TestSession test)
    {
        var running = NewEvent(daysLeft: 3);
        test.Session.Player.Inventory.AdFreeEntries.Value = 3;
        return new(test.Session, running, new ObservableList<Modifier>(), [new() { Tournament = running.Tournament, IsFree = true }], _ => { });
    }

    static ButtonHintScreen PointerExample(TestSession test)
    {
        var button = Kit.MainButton("Universal.Play").Size(600, 136).At(Anchor.Bottom, y: 500);
        test.Show(button);
        return new(button, "Events.Find");
    }

    static void OpenEvent(OnlineGame online)
    {
        Product.Start(new(online.Url));
        online.WaitUntil(() => online.Game.Sees("Star Week"));
        online.Game.Run(1);
        App.Scenes.Root.Find<EventIcons>()!.Node.FindAll<EventIcon>().Last().Button.Click();
        online.Game.Run(1);
    }

    static MenuFixture Open(TestSession test)
    {
        var menu = new MenuFixture(test);
        menu.Running.Value = [NewEvent(daysLeft: 3)];
        test.Session.Open(menu.Menu);
        test.Game.Run(0.5);
        return menu;
    }

    internal static TournamentEvent NewEvent(int daysLeft)
    {
        var now = App.Clock.UtcNow;
        var tournament = TestRooms.Tournament("Star Week", prizes: [TestRooms.Tier(0, 0, gems: 250), TestRooms.Tier(1, 1, gems: 150), TestRooms.Tier(2, 4, gems: 80)]);
        tournament.EntryCost = new() { AdAllowed = true, Options = [new(Cash: 0, Gems: 60, MedalMultiplier: 5)] };
        return new("star-week", "Star Week", now.AddDays(daysLeft - 7), now.AddDays(daysLeft), tournament);
    }
}
