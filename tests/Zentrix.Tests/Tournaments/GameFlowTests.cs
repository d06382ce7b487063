using LocalServer;
using Velkor.Engine;
using Velkor.Engine.Logging;
using Velkor.Framework.Console;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Tournaments;
using Zentrix.Tests.Net;
using Zentrix.Tests.Sessions.Analytics;

namespace Zentrix.Tests.Tournaments;

/// <summary>Makes a tournament game fail at every possible point, then checks the player's money.</summary>
public sealed class GameFlowTests : IDisposable
{
    const uint Fee = 50;

    const string Settings = """
        {"success": true, "result": {"ab": {"default": {"ad": {
            "before_game": {"type": "interstitial", "count": BEFORE}, "in_game": {}, "after_game": {"type": "AFTER", "count": 1}},
            "tournament": {"ids": ["sunrise-cup", "gem-rush", "golden-crown"]}}}}}
        """;

    readonly OnlineGame _online = new();
    TournamentFixture _run;

    public GameFlowTests() => _run = new TournamentFixture(_online).Open();

    public static TheoryData<string, bool, Then> Troubles
    {
        get
        {
            var troubles = new TheoryData<string, bool, Then>();
            foreach (var path in new[] { "start", "commit", "participation/info", "participation/claim" })
                foreach (var isDone in new[] { false, true })
                    foreach (var then in Enum.GetValues<Then>()) troubles.Add(path, isDone, then);
            return troubles;
        }
    }

    public enum Then { TheServerAnswersAgain, TheServerIsStartedAnew, ThePlayerClosesTheProgram }

    [Theory]
    [MemberData(nameof(Troubles))]
    public void Players_get_either_the_game_or_a_refund_and_each_prize_only_once(string path, bool isDone, Then then)
    {
        var before = _run.Gems.Held;
        _online.Faults.Always($"multipass-tournament/{path}", isDone ? Fault.LoseReply : Fault.Fail);
        _run.Start(GemRush);
        PlayOn();

        if (then == Then.TheServerIsStartedAnew) _online.RestartServer();
        _online.Faults.Clear();
        if (then == Then.ThePlayerClosesTheProgram) Restart();
        else if (_run.IsAskedToRetry) PlayOn();

        // Only a player who closes the program before the game starts has no game.
        var isPlayed = (path, then) != ("start", Then.ThePlayerClosesTheProgram);
        _online.WaitUntil(() => _run.Played.Count(game => game.State.Value == ParticipationState.Claimed) == (isPlayed ? 1 : 0));
        _online.Await(_run.Tournaments.ClaimAllAsync());
        var expected = isPlayed ? before - Fee + Prize() : before;
        _online.WaitUntil(() => _run.Gems.Shown == expected);
        _online.Advance(minutes: 3);

        Assert.Equal(isPlayed ? 1 : 0, _run.Played.Count());
        Assert.Equal((expected, expected), _run.Gems);
        Assert.True(_run.IsInMenu);
        var rooms = TestAnalytics.Sent().Where(line => line.StartsWith("room_")).ToList();
        Assert.Equal(isPlayed ? 0 : -1, rooms.FindLastIndex(line => line.StartsWith("room_start ")));
    }

    public enum Step { Enters, Plays, SeesTheEnd, SeesTheScore, SubmitsIt, WatchesAnAdvertisement }

    [Theory]
    [InlineData(Step.Enters, false, null)]
    [InlineData(Step.Plays, false, "Your last game was cut short")]
    [InlineData(Step.SeesTheEnd, true, "Your score is in")]
    [InlineData(Step.SeesTheScore, true, "Your score is in")]
    [InlineData(Step.SubmitsIt, true, "Your score is in")]
    [InlineData(Step.WatchesAnAdvertisement, true, "Your score is in")]
    public void The_next_start_tells_what_became_of_an_interrupted_game(Step step, bool isPlayed, string? news)
    {
        if (step == Step.WatchesAnAdvertisement)
        {
            PlayOnce(FreeEntry);
            Restart(adsBefore: 0);
        }
        var before = (_run.Gems.Held, _run.Played.Count());
        if (step is Step.Enters) _online.Faults.Always("multipass-tournament/start", Fault.Hang);
        if (step is Step.SubmitsIt) _online.Faults.Always("multipass-tournament/commit", Fault.Hang);
        _run.Start(step == Step.WatchesAnAdvertisement ? FreeEntry : GemRush);
        if (step is Step.Enters) _online.Game.Run(1);
        else _online.WaitUntil(() => _run.Game is not null);
        if (step is Step.SeesTheEnd) _run.FinalizeScore(score: 300);
        if (step > Step.SeesTheEnd) _run.EndRound(score: 300);
        if (step > Step.SeesTheScore) _run.Tap("Submit score");
        _online.Game.Run(1);
        var reported = CountReports();
        Assert.Equal(isPlayed ? 1 : 0, _run.GamesFinished);

        _online.Faults.Clear();
        foreach (var path in new[] { "commit", "stop" }) _online.Faults.Next($"multipass-tournament/{path}", Fault.LoseReply);
        Restart();
        Assert.Equal(news is not null, _run.Sees(news ?? "Continue"));
        Assert.Equal(before.Item2 + (isPlayed ? 1 : 0), _run.Played.Count());
        Assert.Equal(_run.Played.Count(), (int)_run.Session.Player.GamesCount.Value);
        Assert.Equal((isPlayed ? 1 : 0, isPlayed ? 1 : 0), (reported, CountReports()));
        Assert.Equal(0, _run.GamesFinished);
        if (!isPlayed) Assert.Equal((before.Held, before.Held), _run.Gems);
        // The prize is claimed later, when the player can see the result.
        else Assert.Contains(_run.Played, game => game is { OwnBestScore: 300, State.Value: not ParticipationState.Claimed });

        static int CountReports() => TestAnalytics.Sent().Count(line => line.StartsWith("game_end ") && line.Contains(" score=300 "));
    }

    public enum AfterPause { TheyCloseTheProgram, TheComputerDies, TheyPlayOn }

    // From the third pause on, the time keeps running, and the fourth pause costs points. A minimised window counts as a pause. A clock
    // that was set back isn't held against the player.
    [Theory]
    [InlineData(3, 1, AfterPause.TheyCloseTheProgram, 300)]
    [InlineData(3, 1, AfterPause.TheyPlayOn, null)]
    [InlineData(4, 1, AfterPause.TheComputerDies, 200)]
    [InlineData(3, 1, AfterPause.TheComputerDies, 300, -60)]
    [InlineData(1, 10, AfterPause.TheComputerDies, null)]
    [InlineData(1, 70, AfterPause.TheComputerDies, 300)]
    public void An_interrupted_game_counts_only_if_its_time_ran_out_during_a_pause(int pauses, int minutes, AfterPause then, int? score, int minutesLater = 10)
    {
        _run.Start(GemRush);
        _online.WaitUntil(() => _run.Game is not null);
        _online.Game.Run(4);
        _run.Game!.EndTutorial();
        _run.Game.AddPoints(300);
        for (var pause = 1; pause < pauses; pause++)
        {
            _run.Game.GoBack();
            GoOn();
        }
        _online.Game.IsHidden = true;
        _online.Game.Run(0.1);
        _online.Game.Time.Advance(60 * minutes);
        _online.Game.Run(0.1);
        if (then == AfterPause.TheyPlayOn)
        {
            _online.Game.IsHidden = false;
            GoOn();
        }

        _online.Faults.Always("game/list", Fault.Fail);
        if (then == AfterPause.TheyCloseTheProgram) _online.Game.End();
        var finished = _run.GamesFinished;
        Restart(isKilled: then == AfterPause.TheComputerDies, minutesLater: minutesLater);
        _online.WaitUntil(() => _run.Sees(score is null ? "Your last game was cut short" : "Your score is in"));
        // The program ends once more before it knows what was played.
        _online.Faults.Clear();
        Restart();
        _online.WaitUntil(() => _run.Played.Count() == (score is null ? 0 : 1));
        Assert.Equal(_run.Played.Count(), finished + _run.GamesFinished);
        Assert.All(_run.Played, game => Assert.Equal(score, (int)game.OwnBestScore));
        Assert.Equal(_run.Played.Count(), TestAnalytics.Sent().Count(line => line.StartsWith("game_end ") && line.Contains($" score={score} ")));

        void GoOn()
        {
            _online.Game.Run(0.5);
            _run.Tap("Continue");
            _online.Game.Run(4);
        }
    }

    public enum Closing { WithAnAnswer, Twice, ByTheSystem }

    [Theory]
    [InlineData(Closing.WithAnAnswer, null, null)]
    [InlineData(Closing.WithAnAnswer, "fails", "Your score is in")]
    [InlineData(Closing.WithAnAnswer, "loses its reply", "Your score is in")]
    [InlineData(Closing.WithAnAnswer, "hangs", "Your score is in")]
    [InlineData(Closing.Twice, null, "Your score is in")]
    [InlineData(Closing.ByTheSystem, null, "Your score is in")]
    public void Closing_the_window_during_a_game_submits_its_score_exactly_once(Closing closing, string? server, string? news)
    {
        var fault = server switch { "fails" => Fault.Fail, "hangs" => Fault.Hang, _ => Fault.LoseReply };
        if (server is not null) _online.Faults.Always("multipass-tournament/commit", fault);
        _run.Start(GemRush);
        _online.WaitUntil(() => _run.Game is not null);
        _online.Game.Run(4);
        _online.Game.Time.Advance(60);
        _run.Game!.EndTutorial();
        _run.Game.AddPoints(300);

        if (closing != Closing.ByTheSystem) App.Lifecycle.Close();
        _online.Game.Run(0.5);
        if (closing == Closing.WithAnAnswer) _run.Tap("End game");
        if (closing == Closing.Twice) App.Lifecycle.Close();
        if (closing != Closing.ByTheSystem) _online.WaitUntil(() => App.Lifecycle.IsQuitting, fastForward: server is not null);
        _online.Game.End();
        _online.Faults.Clear();

        Restart();
        _online.WaitUntil(() => _run.Played.Count() == 1);
        Assert.Equal(news is not null, _run.Sees(news ?? "Continue"));
        Restart();
        Assert.Equal(300u, Assert.Single(_run.Played).OwnBestScore);
        foreach (var told in new[] { "game_end ", "room_start " }) Assert.Single(TestAnalytics.Sent(), line => line.StartsWith(told));
    }

    [Fact]
    public void Analytics_hear_of_every_room_before_it_ends_whatever_the_server_answers()
    {
        _online.Faults.Always("multipass-tournament/participation/info", Fault.Answer("""{"success": false, "error": {"code": "maintenance"}}"""));
        for (var game = 0; game < 3; game++)
        {
            // The last score arrives as well, but its response is lost until the room has closed.
            if (game == 2) _online.Faults.Always("multipass-tournament/commit", Fault.LoseReply);
            _run.Start(GemRush);
            PlayOn();
        }
        _online.WaitUntil(() => _run.Played.Count() == 3 && _run.Played.All(game => game.State.Value == ParticipationState.Claimed));
        _online.Faults.Clear();
        PlayOn();
        Assert.All(_run.Played, game => Assert.Equal(["room_start", "room_end"], RoomReports(game)));
    }

    [Fact]
    public void Interrupting_too_many_games_leads_to_a_warning_and_then_to_0_points()
    {
        var before = _run.Gems.Held;
        for (var game = 0; game < 2; game++)
        {
            BreakOff();
            _run.Tap("Continue");
        }
        Assert.Equal((before, before), _run.Gems);

        _run.Start(GemRush);
        _online.WaitUntil(() => _run.Sees("Play this one to the end"));
        _run.Tap("Not now");
        _online.WaitUntil(() => _run.IsInMenu);
        Assert.Null(_run.Game);
        Assert.Equal((before, before), _run.Gems);

        BreakOff();
        Assert.True(_run.Sees("This wasn't your first unfinished game today, so it scores 0 points."));
        Assert.Equal(0u, Assert.Single(_run.Played).OwnBestScore);
        _run.Tap("Continue");
        _online.Await(_run.Tournaments.ClaimAllAsync());
        _online.WaitUntil(() => _run.Played.Single().State.Value == ParticipationState.Claimed);
        Assert.Equal(["room_start", "room_end"], RoomReports(_run.Played.Single()));

        void BreakOff()
        {
            _run.Start(GemRush);
            _online.WaitUntil(() => _run.Game is not null || _run.Sees("Play this one to the end"));
            if (_run.Game is null) _run.Tap("Continue");
            _online.WaitUntil(() => _run.Game is not null);
            Restart();
        }
    }

    [Fact]
    public void Players_are_told_that_a_game_was_forfeited_by_starting_others_elsewhere()
    {
        var before = _run.Gems.Held;
        _run.Start(GemRush);
        _online.WaitUntil(() => _run.Game is not null);
        for (var elsewhere = 0; elsewhere < 4; elsewhere++)
        {
            var key = new IdempotencyKey();
            Ask("start", key);
            if (elsewhere < 2) Ask("stop", key);
        }
        // The client learns of the game's room before it can submit the score.
        _online.Faults.Always("multipass-tournament/commit", Fault.Fail);
        PlayOn();
        _online.WaitUntil(() => _run.Played.Any());
        _online.Faults.Clear();
        PlayOn();
        Assert.True(_run.Sees("This wasn't your first unfinished game today, so it scores 0 points."));
        Assert.Equal((before - Fee, before - Fee), _run.Gems);
        _online.Advance(minutes: 1);
        Assert.Single(TestAnalytics.Sent(), line => line.StartsWith("room_start "));

        void Ask(string path, IdempotencyKey key) => _online.Await(
            _run.Session.Server.RequestAsync($"multipass-tournament/{path}", new { tournament_id = "sunrise-cup", ad_payment = true }, key));
    }

    [Fact]
    public void A_free_game_is_paid_with_advertisements_but_never_the_first_one()
    {
        Restart(adsBefore: 1);
        DeveloperConsole.Run("ads failure");
        Assert.False(FreeEntry.HasVideo());
        PlayOnce(FreeEntry);
        Assert.True(FreeEntry.HasVideo());
        var noAds = _run.Session.Player.Inventory.NoAds;
        noAds.Value = 1;
        Assert.False(FreeEntry.HasVideo());
        noAds.Value = 0;

        // Without its ad, the second game doesn't start, or doesn't count.
        _run.Start(FreeEntry);
        _online.WaitUntil(() => _run.IsInMenu);
        Assert.Null(_run.Game);

        Restart(adsBefore: 0);
        DeveloperConsole.Run("ads failure");
        _run.Start(FreeEntry);
        PlayOn();
        _online.Faults.Always("multipass-tournament/stop", Fault.Fail);
        _run.Tap("Discard score");
        _online.WaitUntil(() => _run.Sees("You're offline"));
        _online.Game.Run(1);
        _online.Faults.Clear();
        _run.Tap("Try again");
        _online.WaitUntil(() => _run.IsInMenu && _run.Sees("Your last game was cut short"));
        Assert.Single(_run.Played);

        // Players who are guided to their next game see no ads.
        _run.Tap("Continue");
        _run.Tournaments.AreAdsSkipped = true;
        PlayOnce(FreeEntry);
        Assert.Equal(2, _run.Played.Count());

        // No ad is owed if none can be shown.
        Restart(adsBefore: 0, adAfter: "banner");
        DeveloperConsole.Run("ads failure");
        PlayOnce(FreeEntry);
    }

    [Theory]
    [InlineData(false, "Your score is safe")]
    [InlineData(true, "Your score isn't saved yet")]
    public void A_failed_score_submission_shows_whether_the_score_is_saved_on_the_device(bool isDiskFull, string title)
    {
        _run.Start(GemRush);
        _online.WaitUntil(() => _run.Game is not null);
        _online.Faults.Always("multipass-tournament/commit", Fault.Fail);
        // A folder in the file's place prevents writing, as a full disk does.
        if (isDiskFull) Directory.CreateDirectory(Path.Combine(App.Storage.Root, "preferences.json.new"));
        PlayOn();
        Assert.True(_run.Sees(title));
    }

    [Fact]
    public void Analytics_hear_of_a_fee_though_the_balance_is_known_before_the_answer_comes()
    {
        var (gate, before) = (new TaskCompletionSource(), _run.Gems.Held);
        _online.Faults.Next("multipass-tournament/start", Fault.HoldReply(() => gate.Task));
        _run.Start(GemRush);
        _online.Game.Run(90);
        _online.WaitUntil(() => _run.Session.Wallet.Gems.Value == before - Fee);
        gate.SetResult();
        _online.WaitUntil(() => _run.Game is not null);
        Assert.Single(TestAnalytics.Sent(), line => line.StartsWith("currency_spend ") && line.Contains($" amount={Fee} "));
    }

    [Fact]
    public void A_no_ads_item_is_counted_off_once_though_the_answer_was_lost()
    {
        var noAds = _run.Session.Player.Inventory.NoAds;
        noAds.Value = 1;
        _online.Faults.Next("multipass-tournament/start", Fault.LoseReply);
        PlayOnce(FreeEntry);
        Assert.Equal(0u, noAds.Value);
        Assert.Contains(TestAnalytics.Sent(), line => line.StartsWith("currency_spend ") && line.Contains(" type=no_ads ") && line.Contains(" balance_old=1 "));
    }

    [Theory]
    [InlineData("claim")]
    [InlineData("claim-slice-v2")]
    public void A_late_prize_reply_doesnt_restore_gems_that_were_spent_since(string path)
    {
        _online.Faults.Always("multipass-tournament/participation/claim", path == "claim" ? Fault.LoseReply : Fault.Fail);
        _online.Faults.Always("multipass-tournament/participation/claim-slice-v2", Fault.LoseReply);
        PlayOnce(GemRush);
        var prize = Assert.Single(_run.Played);
        _online.WaitUntil(() => prize.State.Value == ParticipationState.Results);
        if (path != "claim")
        {
            Restart();
            prize = Assert.Single(_run.Played);
            _ = _run.Tournaments.ClaimAllAsync();
        }
        _run.Start(GemRush);
        _online.WaitUntil(() => _run.Game is not null);

        _online.Faults.Clear();
        _online.WaitUntil(() => prize.State.Value == ParticipationState.Claimed);
        var (shown, held) = _run.Gems;
        Assert.Equal(held, shown);
    }

    [Fact]
    public void A_failed_prize_claim_succeeds_after_a_restart_despite_an_incomplete_reply()
    {
        var errors = new List<string>();
        void Note(string message, string stack, LogLevel level) => errors.Add(message);
        Log.Written += Note;
        _online.Faults.Always("multipass-tournament/participation/claim", Fault.Fail);
        PlayOnce(GemRush);
        var room = Assert.Single(_run.Played).Id;
        _online.WaitUntil(() => errors.Contains($"An error occurred while trying to claim participation with id:\"{room}\" for tournament:\"gem-rush\""));
        Log.Written -= Note;

        Restart();
        _online.Faults.Clear();
        _online.Faults.Next("multipass-tournament/participation/claim-slice-v2", Fault.Answer("""{"success": true, "result": {"ids": null}}"""));
        _online.Await(_run.Tournaments.ClaimAllAsync());
        _online.WaitUntil(() => Assert.Single(_run.Played).State.Value == ParticipationState.Claimed);
    }

    [Fact]
    public void A_refusal_to_end_the_last_game_doesnt_block_the_next_one()
    {
        _run.Start(GemRush);
        _online.WaitUntil(() => _run.Game is not null);
        _online.Faults.Always("multipass-tournament/stop", Fault.Answer("""{"success": false, "error": {"code": "broken", "text": "No."}}"""));
        Restart();
        PlayOnce(GemRush);
    }

    [Fact]
    public void Abandoning_a_failed_entry_returns_to_the_menu_and_refunds_the_fee()
    {
        var before = _run.Gems.Held;
        for (var game = 0; game < 4; game++)
        {
            _online.Faults.Always("multipass-tournament/start", Fault.LoseReply);
            _online.Faults.Always("multipass-tournament/stop", Fault.Fail);
            _run.Start(GemRush);
            _online.WaitUntil(() => _run.IsAskedToRetry);
            _online.Game.Run(1);
            _run.Tap("Not now");
            _online.WaitUntil(() => _run.IsInMenu);
            _online.Advance(minutes: 2);
            Assert.True(_run.IsInMenu && !_run.IsAskedToRetry);
            _online.Faults.Clear();
            _online.WaitUntil(() => _run.Gems == (before, before));
        }
        Assert.Empty(_run.Played);
    }

    [Fact]
    public void An_abandoned_entry_that_reaches_the_server_late_starts_no_game()
    {
        var before = _run.Gems.Held;
        var arrival = new TaskCompletionSource();
        _online.Faults.Always("multipass-tournament/start", Fault.ArriveLate(arrival.Task));
        _run.Start(GemRush);
        _online.WaitUntil(() => _run.IsAskedToRetry);
        _online.Game.Run(1);
        _run.Tap("Not now");
        _online.WaitUntil(() => _run.IsInMenu);
        _online.Faults.Clear();
        arrival.SetResult();
        Assert.Equal((before, before), _run.Gems);
        PlayOnce(GemRush);
        Assert.Single(_run.Played);
    }

    [Theory]
    [InlineData(0, "Play this one to the end")]
    [InlineData(1, "Combo")]
    public void The_menu_stays_closed_on_the_way_into_a_game(uint freeStops, string end)
    {
        _run.Session.Player.FreeStopsLeft.Value = freeStops;
        _online.Faults.Next("multipass-tournament/start", Fault.LoseReply);
        _online.Faults.Always("profile/info", Fault.Fail);
        _run.Start(GemRush);
        _online.WaitUntil(() =>
        {
            var isThere = _run.Sees(end);
            Assert.True(isThere || !_run.IsMenuOpen);
            return isThere;
        });
    }

    [Fact]
    public void After_an_abandoned_entry_the_next_game_leads_to_a_result()
    {
        _online.Faults.Always("multipass-tournament/start", Fault.LoseReply);
        _run.Start(GemRush);
        _online.WaitUntil(() => _run.IsAskedToRetry);
        _online.Faults.Clear();
        _online.Game.Run(1);
        _run.Tap("Not now");
        _online.WaitUntil(() => _run.IsInMenu);

        PlayOnce(GemRush);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_interrupted_game_is_refunded_at_the_next_start_despite_lost_replies(bool isClosedAgain)
    {
        var before = _run.Gems.Held;
        _run.Start(GemRush);
        _online.WaitUntil(() => _run.Game is not null);

        _online.Faults.Always("multipass-tournament/stop", Fault.LoseReply);
        Restart();
        _online.Faults.Clear();
        if (isClosedAgain) Restart();
        else _run.Tap("Try again");
        _online.WaitUntil(() => _run.Tournaments.Entries.Count > 0);
        Assert.Equal((before, before), _run.Gems);
        Assert.True(_run.Sees("Your last game was cut short"));
    }

    [Theory]
    [InlineData("""{"success": true}""")]
    [InlineData("""{"success": true, "result": {}}""")]
    public void An_incomplete_reply_about_the_last_game_doesnt_block_the_next_one(string answer)
    {
        _run.Start(GemRush);
        _online.WaitUntil(() => _run.Game is not null);
        _online.Faults.Always("multipass-tournament/stop", Fault.Answer(answer));
        Restart();
        PlayOnce(GemRush);
    }

    [Theory]
    [InlineData("gem-rush", EntryTheme.Blue)]
    [InlineData("lucky-coin", EntryTheme.Yellow)]
    public void A_game_that_closes_before_it_starts_is_refunded_including_free_entries(string tournament, EntryTheme theme)
    {
        var before = _run.Gems.Held;
        // Games that never open don't count towards the limit of abandoned games.
        foreach (var _ in Enumerable.Range(0, 3))
        {
            _run.Start(_run.Entry(tournament, theme));
            _run.Start(GemRush);
            _online.WaitUntil(() => _run.Game is not null);
            Assert.True(_run.Game!.IsFirstGame);
            _run.Game.Close();
            _online.WaitUntil(() => _run.IsInMenu);
            _online.WaitUntil(() => _run.Entry(tournament, theme).Timer is not { } timer || timer.AvailableTime.Value <= App.Clock.UtcNow);
        }
        Assert.Equal((before, before), _run.Gems);
        Assert.Empty(_run.Played);
    }

    [Theory]
    [InlineData("start")]
    [InlineData("commit")]
    public void A_refused_game_costs_nothing_and_the_player_is_told(string path)
    {
        var before = _run.Gems.Held;
        _online.Faults.Next($"multipass-tournament/{path}",
            Fault.Answer("""{"success": true, "result": {}}"""), Fault.Answer("""{"success": false, "error": {"code": "tournament_closed", "text": "It is over."}}"""));
        _run.Start(GemRush);
        PlayOn();
        PlayOn();
        _online.WaitUntil(() => _run.IsInMenu && _run.Sees("The tournament has changed"));
        Assert.Equal((before, before), _run.Gems);

        _run.Tap("Continue");
        _run.Start(GemRush);
        PlayOn();
        Assert.NotNull(_run.Result);
    }

    [Fact]
    public void Who_cant_pay_is_offered_the_free_entry()
    {
        GemRush.Gems = 1_000_000;
        _run.Start(GemRush);
        Assert.True(_run.NoMoney is { HasFreeEntry: true });
        Assert.True(_run.IsInMenu);
    }

    TournamentEntry FreeEntry => _run.Entry("sunrise-cup", EntryTheme.Yellow);

    static ScoreNotSentScreen NotConnectionExample() => new("GameNotSaved");

    TournamentEntry GemRush => _run.Entry("gem-rush", EntryTheme.Blue);

    static IEnumerable<string> RoomReports(Participation game) =>
        TestAnalytics.Sent().Where(line => line.Contains($" participation_id={game.Id} ")).Select(line => line.Split(' ')[0]);

    /// <summary>The default score of <see cref="PlayOn"/> always wins a prize.</summary>
    uint Prize()
    {
        var prize = _run.Played.Single().OwnPrize.Gems;
        Assert.NotEqual(0u, prize);
        return prize;
    }

    void PlayOnce(TournamentEntry entry)
    {
        _run.Start(entry);
        PlayOn();
        Assert.NotNull(_run.Result);
    }

    /// <summary>Continues the game as far as possible.</summary>
    void PlayOn(uint score = 200_000)
    {
        if (_run.IsAskedToRetry) _run.Tap("Try again");
        _online.WaitUntil(() =>
        {
            if (_run.Game is not null)
            {
                _run.EndRound(score);
                _run.Tap("Submit score");
            }
            return _run.IsAskedToRetry || _run.IsInMenu;
        });
    }

    /// <param name="adsBefore">The number of ads before free games, which one more ad follows. By default, the usual settings apply.</param>
    /// <param name="adAfter">The type of the ad after a free game.</param>
    /// <param name="isKilled">Ends the program without the time to save anything.</param>
    /// <param name="minutesLater">How far the system clock advances before the restart.</param>
    void Restart(int? adsBefore = null, string adAfter = "interstitial", bool isKilled = false, int minutesLater = 0)
    {
        var player = _run.Player;
        var openGame = $"{player.UserId}_OPEN_GAME_SAVE";
        var kept = App.Storage.Preferences.Get(openGame, "");
        _run.Dispose();
        _online.Restart();
        if (isKilled) App.Storage.Preferences.Set(openGame, kept);
        _online.Game.Time.UtcNow = _online.Game.Time.UtcNow.AddMinutes(minutesLater);
        if (adsBefore is not null) _online.Faults.Next("config/global", Fault.Answer(Settings.Replace("BEFORE", $"{adsBefore}").Replace("AFTER", adAfter)));
        _run = new TournamentFixture(_online, player).Open();
    }

    public void Dispose()
    {
        _run.Dispose();
        _online.Dispose();
    }
}
