using Velkor.Engine.Widgets;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Tournaments;
using Zentrix.Tests.Tournaments;
using static Velkor.Engine.Build;

namespace Zentrix.Tests.Activities;

public sealed class RecentTabTests
{
    [Fact]
    public void Finished_games_are_hidden_until_the_player_shows_them_and_the_choice_is_saved()
    {
        using var test = new TestSession();
        using (var tab = new Tab(test))
        {
            var participation = tab.Add(TestRooms.Participation(TestRooms.Tournament(), 10, 3));
            test.Game.Run(0.1);
            Assert.Equal(["Lucky Coin"], tab.Titles);
            participation.State.Value = ParticipationState.Results;
            tab.Add(participation);
            test.Game.Run(0.1);
            Assert.Empty(tab.Titles);
            Assert.True(test.Game.Sees("All your games are finished"));

            // The toast about the result disappears by itself.
            test.Game.Run(8);
            test.Tap("Show the finished ones to see how they ended.");
            test.Game.Run(0.1);
            Assert.Equal(["Lucky Coin"], tab.Titles);
        }

        test.Game.Frame();
        using var next = new Tab(test);
        Assert.False(next.HideFinished.IsOn);
    }

    [Fact]
    public void The_newest_running_game_comes_first_and_opens_its_result()
    {
        using var test = new TestSession();
        using var tab = new Tab(test);
        Add("Older", hour: 1);
        Add("Newer", hour: 2);
        test.Game.Run(0.1);
        Assert.Equal(["Newer", "Older"], tab.Titles);

        test.Tap("Older");
        Assert.Equal("Older", tab.Opened);

        void Add(string name, int hour)
        {
            var participation = TestRooms.Participation(TestRooms.Tournament(name), 3, 1);
            participation.RoomOpenedAt = new(2026, 3, 7, hour, 0, 0);
            tab.Add(participation);
        }
    }

    [Fact]
    public void Games_show_their_local_date_with_daylight_saving_and_challenges_the_UTC_date()
    {
        using var test = new TestSession();
        test.Game.Time.Zone = TimeZoneInfo.CreateCustomTimeZone("Here", TimeSpan.FromHours(-5), "", "", "", [TimeZoneInfo.AdjustmentRule.CreateAdjustmentRule(
            DateTime.MinValue.Date, DateTime.MaxValue.Date, daylightDelta: TimeSpan.FromHours(1), FirstOf(month: 3), FirstOf(month: 11))]);
        var midnight = new DateTime(2029, 7, 5, 0, 0, 0, DateTimeKind.Utc);
        var game = TestRooms.Participation(TestRooms.Tournament(), played: 3, ownPlace: 2);
        game.CreatedAt = midnight.AddHours(4.5);
        var challenge = TestRooms.Challenge(PrizeCurrency.Gems, players: 9, ownPlace: 2, TimeSpan.FromHours(-1));
        challenge.StartTime = midnight;
        test.Show(Column(new ActivityRow().Show(game), new ActivityRow().Show(challenge)));
        test.Game.Frame();
        Assert.True(test.Game.Sees("#07.05 - 3") && test.Game.Sees("#07.05"));

        static TimeZoneInfo.TransitionTime FirstOf(int month) =>
            TimeZoneInfo.TransitionTime.CreateFixedDateRule(DateTime.MinValue.AddHours(2), month, day: 1);
    }

    [Fact]
    public void The_rows_are_translated_when_the_language_changes()
    {
        using var test = new TestSession();
        using var tab = new Tab(test);
        tab.Add(TestRooms.Participation(TestRooms.Tournament(), played: 3, ownPlace: 2));
        test.Game.Run(0.1);

        Translations.Language = "Russian";
        Assert.Equal(["Счастливая монета"], tab.Titles);
        Assert.True(test.Game.Sees("Сыграли: 3 из 10"));
    }

    [Theory, InEveryLanguage]
    public void The_list_shows_no_untranslated_terms(string language)
    {
        using var test = new TestSession();
        Translations.Language = language;
        test.Session.Storage.Save("SHOW_HISTORY_TOURNAMENTS", true);
        using var tab = new Tab(test);
        test.SaveScreenshot($"recent-empty-{language}");
        tab.Add(TestRooms.Participation(TestRooms.Tournament(), played: 3, ownPlace: 1));
        tab.Add(TestRooms.Participation(TestRooms.Tournament("Golden Crown"), played: 9, ownPlace: 1));
        for (var place = 1; place < 10; place++)
        {
            var participation = TestRooms.Participation(
                TestRooms.Tournament(place == 2 ? "The Great International Tournament of Champions" : "Gem Rush"), 10, place, ParticipationState.Claimed);
            participation.Id += place;
            tab.Add(participation);
        }
        test.SaveScreenshot($"recent-{language}");
    }

    sealed class Tab : IDisposable
    {
        readonly TestSession _test;
        readonly PlayerTournaments _tournaments;
        readonly PlayerLeaderboards _leaderboards;
        readonly PlayerActivities _activities;
        readonly RecentTab _tab;

        public Tab(TestSession test)
        {
            _test = test;
            var tournaments = _tournaments = TestFeatures.NewTournaments(test);
            test.Session.Own(tournaments.ResultRequested.Subscribe(participation => Opened = participation.Tournament.Name));
            _leaderboards = TestFeatures.NewLeaderboards(test, tournaments);
            _activities = new(test.Session, tournaments, _leaderboards);
            _tab = new(test.Session, tournaments, _leaderboards, _activities);
            test.Show(_tab);
        }

        public Toggle HideFinished => _tab.Node.Find<Toggle>()!;

        public string Opened { get; private set; } = "";

        public IEnumerable<string> Titles => _tab.Node.FindAll<ActivityRow>()
            .Where(row => row.Node.Active)
            .OrderByDescending(row => row.Node.ScreenRect.Top)
            .Select(row => row.Title);

        public Participation Add(Participation participation) =>
            TestFeatures.ParticipationsOf(_tournaments)[participation.Id] = participation;

        public void Dispose()
        {
            _tab.Node.Destroy();
            _activities.Dispose();
            _leaderboards.Dispose();
        }
    }
}
