using Velkor.Engine;
using Velkor.Engine.Reactive;
using Velkor.Framework.Rx;
using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Leaderboards.Data;
using Velkor.Zentrix.Leaderboards.Screens;
using Velkor.Zentrix.Tournaments.Data;
using Zentrix.Tests.Leaderboards;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Activities;

public sealed class ActivitiesTests : IDisposable
{
    readonly TestSession _page = new();
    readonly ObservableMap<string, MultipassTournamentParticipationData> _rooms = new();
    readonly ObservableList<MultipassTournamentParticipationData> _running = [];
    readonly LeaderboardsCtx _boards = Boards.NewCtx("ann");
    readonly ObservableList<ActivityData> _history = [];
    readonly ReactiveEvent<string> _showDetails = new();
    readonly ReactiveTrigger _show = new();
    readonly ReactiveTrigger _shown = new();
    readonly ObservableCommand _claimRooms = new();
    readonly List<string> _log = [];
    ActivityResultsCtx _results = null!;
    ActivitiesPm _activities = null!;

    public ActivitiesTests()
    {
        _shown.Subscribe(() => _log.Add("all shown"));
        _claimRooms.Subscribe(() => _log.Add("claim rooms"));
        _boards.TryClaimAllLeaderboards.Subscribe(() => _log.Add("claim leaderboards"));
        Open();
    }

    [Fact]
    public void What_ended_while_the_player_was_away_is_shown_until_it_has_been_read()
    {
        AddRoom("old", TournamentParticipationState.Claimed);
        var room = AddRoom("new", TournamentParticipationState.InProgress);
        Assert.Equal(["new"], _running.Select(running => running.id));

        Restart();
        room.state.Value = TournamentParticipationState.Claimed;
        _rooms["new"] = room;
        Assert.Equal(["old", "new"], _history.Select(activity => activity.sourceId));
        Assert.Equal(["new"], Show());

        Restart();
        Assert.Equal(["new"], Show());
        _results.TournamentResultsShown.Notify();
        Assert.Equal(["all shown"], Show());

        Restart();
        Assert.Equal(["all shown"], Show());
    }

    [Fact]
    public void Finished_leaderboards_are_told_one_after_another()
    {
        foreach (var league in Enum.GetValues<ChallengeType>())
        {
            var board = Rooms.Challenge(league, players: 9, ownPlace: 4, TimeSpan.FromHours(-1));
            _boards.LeaderboardParticipations.Add(board.id, board);
        }
        _page.Game.Frame();
        Assert.Empty(Show());
        foreach (var left in new[] { 1, 0 })
        {
            Assert.Empty(_log);
            _page.Game.Run(1);
            _page.Tap("Close");
            _page.Game.Run(1);
            Assert.Equal(left, _page.Root.FindAll<ChallengeCompletedView>().Count());
        }
        Assert.Equal(["all shown"], _log);
    }

    [Fact]
    public void Prizes_are_claimed_after_the_start_and_results_leave_the_list_when_they_are_looked_at()
    {
        _page.Game.Frame();
        Assert.Equal(["claim rooms", "claim leaderboards"], _log);

        var room = AddRoom("room", TournamentParticipationState.InProgress);
        var running = Rooms.Challenge(ChallengeType.GemsLeague, players: 9, ownPlace: 2, TimeSpan.FromHours(1));
        var without = Rooms.Challenge(ChallengeType.HardLeague, players: 9, ownPlace: 0, TimeSpan.FromHours(1));
        foreach (var board in new[] { running, without }) _boards.LeaderboardParticipations.Add(board.id, board);
        Assert.Equal([running], _boards.LeaderboardActivities);

        LookAtBoth();
        Assert.Single(_running);
        running.state.Value = LeaderboardParticipationState.Results;
        room.state.Value = TournamentParticipationState.Results;
        (_rooms[room.id], _boards.LeaderboardParticipations[running.id]) = (room, running);
        LookAtBoth();
        Assert.Empty(_running);
        Assert.Empty(_boards.LeaderboardActivities);
        Assert.Equal(["all shown"], Show());

        void LookAtBoth()
        {
            _showDetails.Notify(room.id);
            _showDetails.Notify(running.id);
        }
    }

    /// <summary>What the player gets to see.</summary>
    List<string> Show()
    {
        _log.Clear();
        _show.Notify();
        return [.. _log];
    }

    MultipassTournamentParticipationData AddRoom(string id, TournamentParticipationState state)
    {
        var room = new MultipassTournamentParticipationData { id = id, tournament = Rooms.Tournament() };
        room.state.Value = state;
        _rooms.Add(id, room);
        return room;
    }

    void Restart()
    {
        _activities.Dispose();
        _history.Clear();
        Open();
    }

    void Open()
    {
        _results = new()
        {
            HistoryActivities = _history,
            ShowActivityDetailsEvent = _showDetails,
            TryToShowActivitiesResult = _show,
            ActivitiesResultsShown = _shown,
        };
        _results.ShowActivitiesResultScreenCommand.Subscribe(results => _log.AddRange(results.Select(result => result.sourceId)));
        _activities = new(new()
        {
            UserId = _boards.PlayerId,
            TournamentParticipations = _rooms,
            TournamentParticipationActivities = _running,
            TryClaimAllParticipations = _claimRooms,
            UiBuilderCtx = _page.UiBuilderCtx,
            LeaderboardsCtx = _boards,
            ActivityResultsCtx = _results,
        });
    }

    public void Dispose()
    {
        _activities.Dispose();
        _page.Dispose();
    }
}
