using LocalServer;
using Velkor.Engine;
using Velkor.Zentrix.Activities;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Leaderboards.Screens;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;
using Zentrix.Tests.Net;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Activities;

public sealed class ActivitiesTests : IDisposable
{
    readonly OnlineGame _online = new();
    readonly TestSession _test;
    readonly PlayerTournaments _tournaments;
    readonly PlayerLeaderboards _leaderboards;
    PlayerActivities _activities;

    public ActivitiesTests()
    {
        _test = new(_online);
        _tournaments = TestFeatures.NewTournaments(_test);
        _leaderboards = TestFeatures.NewLeaderboards(_test, _tournaments);
        _activities = Open();
    }

    [Fact]
    public void New_results_are_announced_only_in_the_menu_and_stay_unseen_until_confirmed()
    {
        AddParticipation("old", ParticipationState.Claimed);
        var participation = AddParticipation("new", ParticipationState.InProgress);
        Assert.Equal(["new"], _activities.Running.Select(running => running.Id));

        Restart();
        using (_test.Services.Enter(AppState.Game))
        {
            Change(participation, ParticipationState.Claimed);
            _test.Game.Run(1);
            Assert.False(_test.Game.Sees("1st place. See how it went"));
        }
        using (_test.Session.ShowLoading())
        {
            _test.Game.Run(1);
            Assert.False(_test.Game.Sees("1st place. See how it went"));
        }
        _test.Game.Run(2);
        _test.Game.SavePicture(TestSession.PathOfScreenshot("result-news"));
        Assert.True(_test.Game.Sees("1st place. See how it went"));
        using (_test.Session.ShowLoading()) _test.Game.Run(0.1);
        using (_test.Services.Enter(AppState.Game)) _test.Game.Run(0.1);
        _test.Game.Run(0.1);
        Assert.False(_test.Game.Sees("1st place. See how it went"), "It doesn't return after the next game");
        Assert.Equal(["old", "new"], _activities.Finished.Select(activity => activity.Id));
        Assert.Equal(["new"], UnseenIds);

        Restart();
        Assert.Equal(["new"], UnseenIds);
        var shown = _activities.ShowUnseenResultsAsync();
        _test.Game.Run(1);
        Assert.Single(_test.Root.FindAll<ActivityRow>());
        _test.Tap("Continue");
        Assert.True(shown.IsCompletedSuccessfully);
        Assert.Empty(UnseenIds);

        Restart();
        Assert.Empty(UnseenIds);
        Assert.True(_activities.ShowUnseenResultsAsync().IsCompleted);
    }

    [Fact]
    public void A_seen_result_stays_seen_after_restarts_and_outdated_responses()
    {
        var participation = AddParticipation("won", ParticipationState.Results);
        _activities.MarkSeen("won");
        Restart();
        Assert.Empty(UnseenIds);

        // An outdated response arrives late.
        Change(participation, ParticipationState.InProgress);
        Change(participation, ParticipationState.Claimed);
        Restart();
        Assert.Empty(UnseenIds);
    }

    [Fact]
    public void A_result_is_withdrawn_if_its_game_turns_out_to_be_still_running()
    {
        var participation = AddParticipation("early", ParticipationState.InProgress);
        Change(participation, ParticipationState.Results);
        Change(participation, ParticipationState.InProgress);
        Assert.Empty(UnseenIds);
        Change(participation, ParticipationState.Results);
        Assert.Equal(["early"], UnseenIds);
    }

    [Fact]
    public void A_challenge_claimed_before_the_start_is_no_longer_shown_in_the_menu()
    {
        _activities.Dispose();
        // After a crash, the saved file still lists it as running.
        var board = TestRooms.Challenge(PrizeCurrency.Gems, players: 9, ownPlace: 4, TimeSpan.FromHours(-1));
        board.State.Value = LeaderboardPeriodState.InProgress;
        _leaderboards.Periods.Add(board.Id, board);
        board.State.Value = LeaderboardPeriodState.Claimed;
        _leaderboards.Periods[board.Id] = board;
        Assert.NotEmpty(_leaderboards.Active.Recent);

        _activities = Open();
        Assert.Empty(_leaderboards.Active.Recent);
        Assert.Empty(UnseenIds);
    }

    [Fact]
    public void Best_scores_are_restored_from_rooms_and_best_score_leaderboards()
    {
        AddParticipation("good", ParticipationState.Claimed).OwnBestScore = 900_000;
        AddParticipation("bad", ParticipationState.Claimed).OwnBestScore = 5_000;
        Restart();
        Assert.Equal(900_000u, _test.Session.FindBestScore(GameType.Blocks));

        foreach (var league in Enum.GetValues<PrizeCurrency>())
        {
            var board = TestRooms.Challenge(league, players: 9, ownPlace: 4, TimeSpan.FromHours(1));
            // One of the leaderboards adds up all games.
            board.OwnScore = board.Leaderboard.IsBestScore ? 950_000u : 2_000_000;
            _leaderboards.Periods.Add(board.Id, board);
        }
        Restart();
        Assert.Equal(950_000u, _test.Session.FindBestScore(GameType.Blocks));
    }

    [Fact]
    public void Finished_leaderboards_are_announced_one_after_another()
    {
        foreach (var league in Enum.GetValues<PrizeCurrency>())
        {
            var board = TestRooms.Challenge(league, players: 9, ownPlace: 4, TimeSpan.FromHours(-1));
            board.State.Value = LeaderboardPeriodState.InProgress;
            _leaderboards.Periods.Add(board.Id, board);
            board.State.Value = LeaderboardPeriodState.Results;
            _leaderboards.Periods[board.Id] = board;
        }
        Assert.NotEmpty(_leaderboards.Active.Recent);
        var shown = _activities.ShowUnseenResultsAsync();
        Press("See leaderboard");
        Assert.Null(_test.Root.Find<ChallengeCompletedScreen>());
        _test.Root.Find<ChallengeLeaderboardScreen>()!.Close();
        Assert.False(shown.IsCompleted);
        Press("Close");
        Assert.Null(_test.Root.Find<ChallengeCompletedScreen>());
        Assert.True(shown.IsCompletedSuccessfully);
        Assert.Empty(_leaderboards.Active.Recent);

        void Press(string text)
        {
            _test.Game.Run(1);
            _test.Tap(text);
            _test.Game.Run(1);
        }
    }

    [Fact]
    public void Results_that_a_game_interrupts_are_shown_after_it()
    {
        AddParticipation("won", ParticipationState.Results);
        var board = TestRooms.Challenge(PrizeCurrency.Gems, players: 9, ownPlace: 4, TimeSpan.FromHours(-1));
        _leaderboards.Periods.Add(board.Id, board);
        _activities.Dispose();
        IDisposable? game = null;
        _activities = new(_test.Session, _tournaments, _leaderboards)
        {
            AnimatePrizes = () =>
            {
                game = _test.Services.Enter(AppState.Game);
                return Task.CompletedTask;
            },
        };
        _ = _activities.ShowUnseenResultsAsync();
        _test.Game.Run(1);
        _test.Tap("Continue");
        game!.Dispose();
        Assert.Null(_test.Root.Find<ChallengeCompletedScreen>());
        _ = _activities.ShowUnseenResultsAsync();
        Assert.NotNull(_test.Root.Find<ChallengeCompletedScreen>());
    }

    [Fact]
    public void Prizes_are_claimed_after_startup_and_viewed_results_are_no_longer_unseen()
    {
        var hasClaimed = false;
        AddParticipation("won", ParticipationState.Results);
        _activities.MarkSeen("won");
        _online.Faults.Next("multipass-tournament/participation/claim-slice-v2", Fault.HangAfter(() => hasClaimed = true));
        _online.WaitUntil(() => hasClaimed);

        var participation = AddParticipation("room", ParticipationState.InProgress);
        var running = TestRooms.Challenge(PrizeCurrency.Gems, players: 9, ownPlace: 2, TimeSpan.FromHours(1));
        var unranked = TestRooms.Challenge(PrizeCurrency.Cash, players: 9, ownPlace: 0, TimeSpan.FromHours(1));
        foreach (var board in new[] { running, unranked }) _leaderboards.Periods.Add(board.Id, board);
        Assert.Equal([running], _leaderboards.Active.Recent);

        ViewBoth();
        Assert.Single(_activities.Running);
        Assert.Single(_leaderboards.Active.Recent);
        running.State.Value = LeaderboardPeriodState.Results;
        _leaderboards.Periods[running.Id] = running;
        Change(participation, ParticipationState.Results);
        Assert.Equal([running.Id, participation.Id], UnseenIds);
        ViewBoth();
        Assert.Empty(_activities.Running);
        Assert.Empty(_leaderboards.Active.Recent);
        Assert.Empty(UnseenIds);

        void ViewBoth()
        {
            _activities.MarkSeen(participation.Id);
            _leaderboards.Show(running);
        }
    }

    [Fact]
    public void Stored_activities_are_dropped_once_their_rooms_no_longer_exist()
    {
        AddParticipation("old", ParticipationState.Results);
        AddParticipation("new", ParticipationState.Results);
        AddParticipation("old game", ParticipationState.InProgress);
        AddParticipation("new game", ParticipationState.InProgress);
        _activities.Dispose();
        foreach (var old in new[] { "old", "old game" }) TestFeatures.ParticipationsOf(_tournaments).Remove(old);
        Open().Dispose();
        Assert.Equal("""["new"]""", Read("completed_activities"));
        Assert.Equal("""["new game"]""", Read("activities_in_progress"));

        string Read(string file) => File.ReadAllText(Path.Combine(App.Storage.DataFolder, $"{file}#{_test.Session.PlayerId}"));
    }

    IEnumerable<string> UnseenIds => _activities.UnseenResults.Select(activity => activity.Id);

    Participation AddParticipation(string id, ParticipationState state)
    {
        var participation = new Participation { Id = id, Tournament = TestRooms.Tournament(), OwnBestPlace = 1 };
        Change(participation, state);
        return participation;
    }

    void Change(Participation participation, ParticipationState state)
    {
        participation.State.Value = state;
        TestFeatures.ParticipationsOf(_tournaments)[participation.Id] = participation;
    }

    void Restart()
    {
        _activities.Dispose();
        _activities = Open();
    }

    PlayerActivities Open() => new(_test.Session, _tournaments, _leaderboards);

    public void Dispose()
    {
        _activities.Dispose();
        _leaderboards.Dispose();
        _test.Dispose();
        _online.Dispose();
    }
}
