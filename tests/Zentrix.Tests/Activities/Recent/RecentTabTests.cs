using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Engine.Widgets;
using Velkor.Framework.Localization;
using Velkor.Framework.Rx;
using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Activities.Recent;
using Velkor.Zentrix.Leaderboards.Data;
using Velkor.Zentrix.Tournaments.Data;
using Zentrix.Tests.Leaderboards;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Activities.Recent;

public sealed class RecentTabTests
{
    [Fact]
    public void Finished_games_show_when_the_player_asks_for_them_and_that_is_remembered()
    {
        using var page = new TestSession();
        using (var tab = new Tab(page))
        {
            tab.Finish(Rooms.Room(Rooms.Tournament(), 10, 3, TournamentParticipationState.Claimed));
            Assert.True(tab.View.EmptyMessage.Active);

            page.Game.Run(0.1);
            page.Game.Tap(tab.View.HideHistoryTournamentsSwitch);
            Assert.False(tab.View.EmptyMessage.Active);
            Assert.Equal(["Lucky Coin"], tab.Titles);
        }

        page.Game.Frame();
        using var next = new Tab(page);
        Assert.False(next.View.HideHistoryTournamentsSwitch.IsOn);
    }

    [Fact]
    public void Running_games_come_first_and_open_their_result()
    {
        using var page = new TestSession();
        using var tab = new Tab(page);
        tab.Running.Add(Room("Decided", TournamentParticipationState.Results, hour: 3));
        tab.Running.Add(Room("Older", TournamentParticipationState.InProgress, hour: 1));
        tab.Running.Add(Room("Newer", TournamentParticipationState.InProgress, hour: 2));
        page.Game.Run(0.1);
        Assert.Equal(["Newer", "Older", "Decided"], tab.Titles);

        page.Tap("Older");
        Assert.Equal("Older", tab.Opened);

        static MultipassTournamentParticipationData Room(string name, TournamentParticipationState state, int hour)
        {
            var room = Rooms.Room(Rooms.Tournament(name), 3, 1, state);
            room.roomCreateDateTime = new(2026, 3, 7, hour, 0, 0);
            return room;
        }
    }

    [Theory, InEveryLanguage]
    public void Pictures(string language)
    {
        using var page = new TestSession();
        Translations.Language = language;
        page.Storage.Save("SHOW_HISTORY_TOURNAMENTS", true);
        using var tab = new Tab(page);
        page.Save($"recent-empty-{language}");
        tab.Running.Add(Rooms.Room(Rooms.Tournament(), played: 3, ownPlace: 1));
        tab.Running.Add(Rooms.Room(Rooms.Tournament("Golden Crown"), played: 9, ownPlace: 1));
        for (var place = 1; place < 10; place++)
            tab.Finish(Rooms.Room(Rooms.Tournament(place == 2 ? "The Great International Tournament of Champions" : "Gem Rush"), 10, place, TournamentParticipationState.Claimed));
        var challenge = Rooms.Challenge(ChallengeType.GemsLeague, 30, 4, TimeSpan.FromHours(-2));
        challenge.ownReward.Value = new() { tickets = 60 };
        tab.Finished.Add(new LeaderboardActivityData { source = challenge, startDateTime = App.Clock.UtcNow });
        page.Save($"recent-{language}");
    }

    sealed class Tab : IDisposable
    {
        readonly RecentTabScreenEntity _tab;

        public Tab(TestSession page)
        {
            View = page.UiBuilderCtx.MainScreensRoot.Instantiate(RecentTemplates.BuildTab);
            var open = new ObservableCommand<MultipassTournamentParticipationData>();
            open.Subscribe(room => Opened = room.tournament.name);
            _tab = new(new()
            {
                View = View,
                ApplicationScreensDisplayState = new ObservableValue<bool>(true),
                TournamentActivities = Running,
                HistoryActivities = Finished,
                TournamentsRepositoryUpdated = new ReactiveTrigger(),
                ShowParticipationResultScreenCommand = open,
                ShowLeaderboardScreenCommand = new(),
                KeyValueStorage = page.Storage,
                LeaderboardsCtx = Boards.NewCtx(),
            });
        }

        public RecentTabScreenView View { get; }
        public ObservableList<MultipassTournamentParticipationData> Running { get; } = [];
        public ObservableList<ActivityData> Finished { get; } = [];
        public string Opened { get; private set; } = "";

        public IEnumerable<string> Titles => View.List.Node.FindAll<ActivityElementView>()
            .Where(row => row.Node.Active)
            .OrderByDescending(row => row.Node.ScreenRect.Top)
            .Select(row => row.TitleText.Text);

        public void Finish(MultipassTournamentParticipationData room) =>
            Finished.Add(new TournamentActivityData { source = room, startDateTime = App.Clock.UtcNow });

        public void Dispose()
        {
            _tab.Dispose();
            View.Node.Destroy();
        }
    }
}
