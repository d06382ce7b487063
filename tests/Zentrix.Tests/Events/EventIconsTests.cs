using Velkor.Engine;
using Velkor.Framework.Console;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Events;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Progress;
using Zentrix.Tests.Menu;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Events;

public sealed class EventIconsTests
{
    [Theory]
    [InlineData(20, 19, true)]
    [InlineData(20, 21, false)]
    [InlineData(10, 11, true)]
    [InlineData(7, 8, false)]
    [InlineData(3, 4, true)]
    [InlineData(0, 50, false)]
    [InlineData(0, 5, true)]
    public void Important_rank_changes_show_a_badge_until_the_leaderboard_is_opened(uint before, uint after, bool isMarked)
    {
        using var test = new TestSession();
        var menu = new MenuFixture(test);
        test.Session.Open(menu.Menu);
        var challenge = TestRooms.Challenge(PrizeCurrency.Gems, players: 9, (int)before, left: TimeSpan.FromHours(5));
        menu.Leaderboards.Active.GameScore.Value = challenge;
        test.Game.Run(0.5);

        challenge.OwnPlace.Value = after;
        Assert.Equal(isMarked, IsMarked());
        menu.Leaderboards.Shown.Notify(challenge);
        Assert.False(IsMarked());
        challenge.State.Value = LeaderboardPeriodState.Results;
        Assert.True(IsMarked());

        bool IsMarked() => test.Root.Find<EventIcon>()!.HasBadge;
    }

    [Fact]
    public void An_event_disappears_from_the_menu_when_it_ends()
    {
        using var test = new TestSession();
        var menu = new MenuFixture(test);
        test.Session.Open(menu.Menu);
        menu.Running.Value = [TournamentEventTests.NewEvent(daysLeft: 1) with { End = App.Clock.UtcNow.AddSeconds(2) }];
        test.Game.Run(1);
        Assert.True(test.Game.Sees("Star Week"));
        test.Game.Run(2.1);
        Assert.False(test.Game.Sees("Star Week"));
    }

    [Theory, InEveryLanguage]
    public void Event_icons_show_the_current_progress_and_no_untranslated_terms(string language)
    {
        using var test = new TestSession();
        Translations.Language = language;
        var menu = new MenuFixture(test);
        test.Session.Open(menu.Menu);
        var (score, medals) = (NewChallenge(ownPlace: 4), NewChallenge(ownPlace: 12));
        medals.Leaderboard.Type = LeaderboardType.Medals;
        (menu.Leaderboards.Active.GameScore.Value, menu.Leaderboards.Active.Medals.Value) = (score, medals);
        menu.Running.Value = [TournamentEventTests.NewEvent(daysLeft: 3)];
        score.OwnPlace.Value = 2;
        test.SaveScreenshot($"event-icons-{language}");

        var now = App.Clock.UtcNow;
        menu.TrophyRoads.Apply([new("road", 0, 236, [new(100), new(300)])]);
        menu.Running.Value = [new TrophyRoadEvent("road", "Levels.Surprise", now.AddDays(-1), now.AddDays(1)), .. menu.Running.Value];
        DeveloperConsole.Run("command Open TrophyRoadTutorial");
        test.SaveScreenshot($"event-trophy-road-{language}");
        menu.Progress.PointsWon.Notify(32);
        Assert.True(test.Game.Sees("84 %"), "New progress is shown immediately");
        test.Tap(LocalizedText.Translate("Levels.Surprise"));
        test.Game.Run(1);
        Assert.NotNull(test.Root.Find<LevelHelpScreen>());

        static LeaderboardPeriod NewChallenge(int ownPlace) =>
            TestRooms.Challenge(PrizeCurrency.Gems, players: 12, ownPlace, left: TimeSpan.FromHours(50));
    }
}
