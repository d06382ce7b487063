/*
 * Plays games against a local server whose requests can fail, hang, arrive late or lose their
 * response, and then compares gems, played games, messages and analytics. A fault set with Always
 * lasts until Faults.Clear, while Next affects only the coming requests. Tests typically set
 * faults, start an entry, call PlayOn to get as far as possible, clear the faults, and then retry
 * or restart. Restart replaces the shared fixture with a new one for the same player, so entries,
 * participations and balances must be read again after it.
 */
using LocalServer;
using Velkor.Engine;
using Velkor.Engine.Logging;
using Velkor.Framework.Console;
using Velkor.Zentrix.Net;
using Velkor.Zentrix.Tournaments;
using Zentrix.Tests.Analytics;
using Zentrix.Tests.Net;

namespace Zentrix.Tests.Tournaments;

/// <summary>Makes tournament games fail at every possible point, and then checks the player's money.</summary>
public sealed class GameFlowTests : IDisposable
{
    /// <summary>
    /// This has to equal the price of the gem-rush entry on the test server, as the expected
    /// balances are calculated with it.
    /// </summary>
    const uint Fee = 50;

    /// <summary>
    /// This becomes valid JSON only when Restart replaces BEFORE with a number and AFTER with the
    /// type of an ad.
    /// </summary>
    const string Settings = """
        {"success": true, "result": {"ab": {"default": {"ad": {
            "before_game": {"type": "interstitial", "count": BEFORE}, "in_game": {}, "after_game": {"type": "AFTER", "count": 1}},
            "tournament": {"ids": ["sunrise-cup", "gem-rush", "golden-crown"]}}}}}
        """;

    readonly OnlineGame _online = new();
    TournamentFixture _fixture;

    public GameFlowTests() => _fixture = new TournamentFixture(_online).Open();

    public enum Recovery { ThePlayerRetries, TheServerRestarts, TheProgramRestarts }

    /// <summary>
    /// Four requests, two kinds of failure and three recoveries make 24 cases.
    /// </summary>
    public static MatrixTheoryData<string, bool, Recovery> Failures =>
        new(["start", "commit", "participation/info", "participation/claim"], [false, true], Enum.GetValues<Recovery>());

    [Theory]
    [MemberData(nameof(Failures))]
    public void Players_get_either_the_game_or_a_refund_and_each_prize_only_once(string path, bool isProcessed, Recovery recovery)
    {
        var before = _fixture.Gems.Held;
        // With LoseResponse the server has done its part and the client doesn't know it, so a
        // repeated request must not charge or pay twice. With Fail nothing has happened on the
        // server yet.
        _online.Faults.Always($"multipass-tournament/{path}", isProcessed ? Fault.LoseResponse : Fault.Fail);
        _fixture.Start(GemRush);
        PlayOn();

        if (recovery == Recovery.TheServerRestarts) _online.RestartServer();
        _online.Faults.Clear();
        // A restarted program has to find the open game by itself. Otherwise a tap is needed only
        // if the client has given up and asks for it.
        if (recovery == Recovery.TheProgramRestarts) Restart();
        else if (_fixture.IsAskedToRetry) PlayOn();

        // Only a player who closes the program before the game starts has no game.
        var isPlayed = (path, recovery) != ("start", Recovery.TheProgramRestarts);
        _online.WaitUntil(() => _fixture.Played.Count(game => game.State.Value == ParticipationState.Claimed) == (isPlayed ? 1 : 0));
        _online.Await(_fixture.Tournaments.ClaimAllAsync());
        // With a game, the fee of 50 is gone and the prize is added. Without one, the balance must
        // be back where it began.
        var expected = isPlayed ? before - Fee + Prize() : before;
        _online.WaitUntil(() => _fixture.Gems.Shown == expected);
        // Three more minutes give a repeated request the chance to change the balance again, which
        // the checks below would notice.
        _online.Advance(minutes: 3);

        Assert.Equal(isPlayed ? 1 : 0, _fixture.Played.Count());
        Assert.Equal((expected, expected), _fixture.Gems);
        Assert.True(_fixture.IsInMenu);
        // The end of the room isn't reported if the claim's response is lost.
        var roomReports = TestAnalytics.Sent().Select(line => line.Split(' ')[0]).Where(name => name.StartsWith("room_")).ToList();
        Assert.Equal(isPlayed ? 1 : 0, roomReports.Count(name => name == "room_start"));
        // The first report has to be the start, so an end can't come before it. Without a game
        // there must be no report about a room at all.
        Assert.Equal(isPlayed ? "room_start" : null, roomReports.FirstOrDefault());
    }

    /// <summary>
    /// The steps are in the order in which a player reaches them, and the test compares them with
    /// &gt;. For example, "&gt; SeesTheEnd" covers SeesTheScore, SubmitsIt and WatchesAnAd.
    /// </summary>
    public enum Step { Enters, Plays, SeesTheEnd, SeesTheScore, SubmitsIt, WatchesAnAd }

    [Theory]
    [InlineData(Step.Enters, false, null)]
    [InlineData(Step.Plays, false, "Your last game was cut short")]
    [InlineData(Step.SeesTheEnd, true, "Your score is in")]
    [InlineData(Step.SeesTheScore, true, "Your score is in")]
    [InlineData(Step.SubmitsIt, true, "Your score is in")]
    [InlineData(Step.WatchesAnAd, true, "Your score is in")]
    public void The_next_start_reports_what_happened_to_an_interrupted_game(Step step, bool isPlayed, string? news)
    {
        // The first free game needs no ad, so one is played beforehand. The restart then asks for
        // no ad before the next game, but for one after it.
        if (step == Step.WatchesAnAd)
        {
            PlayOnce(FreeEntry);
            Restart(adsBefore: 0);
        }
        // This is read after the preparation above, so the number of played games is already 1 for
        // WatchesAnAd.
        var before = (_fixture.Gems.Held, _fixture.Played.Count());
        if (step is Step.Enters) _online.Faults.Always("multipass-tournament/start", Fault.Hang);
        if (step is Step.SubmitsIt) _online.Faults.Always("multipass-tournament/commit", Fault.Hang);
        _fixture.Start(step == Step.WatchesAnAd ? FreeEntry : GemRush);
        // The entry hangs, so there is no game to wait for, and a second is enough to get the
        // request under way.
        if (step is Step.Enters) _online.Game.Run(1);
        else _online.WaitUntil(() => _fixture.Game is not null);
        if (step is Step.SeesTheEnd) _fixture.FinalizeScore(score: 300);
        if (step > Step.SeesTheEnd) _fixture.EndRound(score: 300);
        if (step > Step.SeesTheScore) _fixture.Tap("Submit score");
        _online.Game.Run(1);
        // The fixture's counters are gone after the restart, but the analytics of both runs
        // remain. Equal counts before and after show that the new program doesn't report the same
        // game again.
        var reported = CountReports();
        Assert.Equal(isPlayed ? 1 : 0, _fixture.GamesFinished);

        _online.Faults.Clear();
        // The new program's first attempt to settle the old game is processed but unanswered, so
        // it has to repeat the request without counting the game twice.
        foreach (var path in new[] { "commit", "stop" }) _online.Faults.Next($"multipass-tournament/{path}", Fault.LoseResponse);
        Restart();
        // If no news is expected, the absence of a "Continue" button shows that no message is
        // open.
        Assert.Equal(news is not null, _fixture.Sees(news ?? "Continue"));
        Assert.Equal(before.Item2 + (isPlayed ? 1 : 0), _fixture.Played.Count());
        Assert.Equal(_fixture.Played.Count(), (int)_fixture.Session.Player.GamesCount.Value);
        Assert.Equal((isPlayed ? 1 : 0, isPlayed ? 1 : 0), (reported, CountReports()));
        // The new fixture counts from zero. The game was already counted before the restart, so it
        // must not be counted as finished again.
        Assert.Equal(0, _fixture.GamesFinished);
        if (!isPlayed) Assert.Equal((before.Held, before.Held), _fixture.Gems);
        // The prize is claimed later, when the player can see the result.
        else Assert.Contains(_fixture.Played, game => game is { OwnBestScore: 300, State.Value: not ParticipationState.Claimed });

        static int CountReports() => TestAnalytics.Sent().Count(line => line.StartsWith("game_end ") && line.Contains(" score=300 "));
    }

    public enum AfterPause { TheyCloseTheProgram, TheComputerDies, TheyPlayOn }

    // From the third pause on, the time keeps running, and the fourth pause costs points. A minimized window counts as a pause. A clock
    // that was set back doesn't invalidate the score.
    [Theory]
    [InlineData(3, 1, AfterPause.TheyCloseTheProgram, 300)]
    [InlineData(3, 1, AfterPause.TheyPlayOn, null)]
    [InlineData(4, 1, AfterPause.TheComputerDies, 200)]
    [InlineData(3, 1, AfterPause.TheComputerDies, 300, -60)]
    [InlineData(1, 10, AfterPause.TheComputerDies, null)]
    [InlineData(1, 70, AfterPause.TheComputerDies, 300)]
    public void An_interrupted_game_counts_only_if_its_time_ran_out_during_a_pause(int pauses, int minutes, AfterPause afterPause, int? score, int minutesLater = 10)
    {
        // In the first pause, 10 minutes away and 10 more before the restart leave the game cut
        // short, while 70 and 10 let it count. In the third pause a single minute is enough, even
        // if the clock is then set back by an hour. The fourth pause turns 300 points into 200. A
        // player who returns from the pause and is interrupted afterwards gets no score.
        _fixture.Start(GemRush);
        _online.WaitUntil(() => _fixture.Game is not null);
        _online.Game.Run(4);
        _fixture.Game!.EndTutorial();
        _fixture.Game.AddPoints(300);
        // The loop makes all pauses but the last, which is the hidden window below. For three
        // pauses it goes back twice.
        for (var pause = 1; pause < pauses; pause++)
        {
            _fixture.Game.GoBack();
            Continue();
        }
        _online.Game.IsHidden = true;
        // The game has to notice that it is hidden before the clock jumps, or the minutes would
        // count as playing time.
        _online.Game.Run(0.1);
        _online.Game.Time.Advance(60 * minutes);
        _online.Game.Run(0.1);
        if (afterPause == AfterPause.TheyPlayOn)
        {
            _online.Game.IsHidden = false;
            Continue();
        }

        // The new program can't load the list of played games, so it has to keep what it knows
        // about the interrupted game until the start after that.
        _online.Faults.Always("game/list", Fault.Fail);
        if (afterPause == AfterPause.TheyCloseTheProgram) _online.Game.End();
        // Restart replaces the fixture, so the first program's count is kept here. Together with
        // the last program's count it must equal the number of played games, which shows that no
        // game is counted twice.
        var finished = _fixture.GamesFinished;
        Restart(isKilled: afterPause == AfterPause.TheComputerDies, minutesLater: minutesLater);
        _online.WaitUntil(() => _fixture.Sees(score is null ? "Your last game was cut short" : "Your score is in"));
        // The program ends once more before it knows what was played.
        _online.Faults.Clear();
        Restart();
        _online.WaitUntil(() => _fixture.Played.Count() == (score is null ? 0 : 1));
        Assert.Equal(_fixture.Played.Count(), finished + _fixture.GamesFinished);
        Assert.All(_fixture.Played, game => Assert.Equal(score, (int)game.OwnBestScore));
        Assert.Equal(_fixture.Played.Count(), TestAnalytics.Sent().Count(line => line.StartsWith("game_end ") && line.Contains($" score={score} ")));

        void Continue()
        {
            _online.Game.Run(0.5);
            _fixture.Tap("Continue");
            _online.Game.Run(4);
        }
    }

    public enum Closing { WithAnAnswer, Twice, ByTheSystem }

    [Theory]
    [InlineData(Closing.WithAnAnswer, null, null)]
    [InlineData(Closing.WithAnAnswer, "fails", "Your score is in")]
    [InlineData(Closing.WithAnAnswer, "loses its response", "Your score is in")]
    [InlineData(Closing.WithAnAnswer, "hangs", "Your score is in")]
    [InlineData(Closing.Twice, null, "Your score is in")]
    [InlineData(Closing.ByTheSystem, null, "Your score is in")]
    public void Closing_the_window_during_a_game_submits_its_score_exactly_once(Closing closing, string? server, string? news)
    {
        // The last case stands for "loses its response". It is also chosen for null, but then the
        // fault isn't used.
        var fault = server switch { "fails" => Fault.Fail, "hangs" => Fault.Hang, _ => Fault.LoseResponse };
        if (server is not null) _online.Faults.Always("multipass-tournament/commit", fault);
        _fixture.Start(GemRush);
        _online.WaitUntil(() => _fixture.Game is not null);
        _online.Game.Run(4);
        _online.Game.Time.Advance(60);
        _fixture.Game!.EndTutorial();
        _fixture.Game.AddPoints(300);

        // The first request to close brings up a question, which the player answers with "End
        // game". A second request closes without an answer, and the system ends the program
        // without asking at all.
        if (closing != Closing.ByTheSystem) App.Lifecycle.Close();
        _online.Game.Run(0.5);
        if (closing == Closing.WithAnAnswer) _fixture.Tap("End game");
        if (closing == Closing.Twice) App.Lifecycle.Close();
        // With a faulty server, quitting has to wait for the submission to be given up, so the
        // time is sped up.
        if (closing != Closing.ByTheSystem) _online.WaitUntil(() => App.Lifecycle.IsQuitting, fastForward: server is not null);
        _online.Game.End();
        _online.Faults.Clear();

        Restart();
        _online.WaitUntil(() => _fixture.Played.Count() == 1);
        // Only a player who answered while the server worked has no news to see. In the other
        // cases the outcome wasn't settled when the program ended, so the next start tells it.
        Assert.Equal(news is not null, _fixture.Sees(news ?? "Continue"));
        // One more start shows that the stored score isn't submitted or reported a second time.
        Restart();
        Assert.Equal(300u, Assert.Single(_fixture.Played).OwnBestScore);
        foreach (var report in new[] { "game_end ", "room_start " }) Assert.Single(TestAnalytics.Sent(), line => line.StartsWith(report));
    }

    [Fact]
    public void Each_room_is_reported_to_analytics_before_its_end_despite_server_errors()
    {
        _online.Faults.Always("multipass-tournament/participation/info", Fault.Respond("""{"success": false, "error": {"code": "maintenance"}}"""));
        for (var game = 0; game < 3; game++)
        {
            // The last score arrives as well, but its response is lost until the room has closed.
            if (game == 2) _online.Faults.Always("multipass-tournament/commit", Fault.LoseResponse);
            _fixture.Start(GemRush);
            PlayOn();
        }
        _online.WaitUntil(() => _fixture.Played.Count() == 3 && _fixture.Played.All(game => game.State.Value == ParticipationState.Claimed));
        _online.Faults.Clear();
        // The third game may still be waiting for its submission to be repeated, so this taps "Try
        // again" if the client asks.
        PlayOn();
        // The list has to match exactly, so each game has one start, then one end, and nothing
        // else.
        Assert.All(_fixture.Played, game => Assert.Equal(["room_start", "room_end"], RoomReports(game)));
    }

    [Fact]
    public void Interrupting_too_many_games_leads_to_a_warning_and_then_to_0_points()
    {
        var before = _fixture.Gems.Held;
        // Both games are interrupted within the limit of two refunds, so the balance is unchanged
        // afterwards.
        for (var game = 0; game < 2; game++)
        {
            BreakOff();
            _fixture.Tap("Continue");
        }
        Assert.Equal((before, before), _fixture.Gems);

        // The third game would exceed the limit, so a warning comes before it. Declining must
        // neither start a game nor cost anything.
        _fixture.Start(GemRush);
        _online.WaitUntil(() => _fixture.Sees("Play this one to the end"));
        _fixture.Tap("Not now");
        _online.WaitUntil(() => _fixture.IsInMenu);
        Assert.Null(_fixture.Game);
        Assert.Equal((before, before), _fixture.Gems);

        // This time BreakOff accepts the warning, so the interrupted game is kept with 0 points
        // instead of being refunded.
        BreakOff();
        Assert.True(_fixture.Sees("Only two unfinished games a day are refunded, so this one scores 0 points."));
        Assert.Equal(0u, Assert.Single(_fixture.Played).OwnBestScore);
        _fixture.Tap("Continue");
        _online.Await(_fixture.Tournaments.ClaimAllAsync());
        _online.WaitUntil(() => _fixture.Played.Single().State.Value == ParticipationState.Claimed);
        Assert.Equal(["room_start", "room_end"], RoomReports(_fixture.Played.Single()));

        void BreakOff()
        {
            _fixture.Start(GemRush);
            // Either the game opens at once or the warning comes first, depending on how many
            // games were interrupted before.
            _online.WaitUntil(() => _fixture.Game is not null || _fixture.Sees("Play this one to the end"));
            if (_fixture.Game is null) _fixture.Tap("Continue");
            _online.WaitUntil(() => _fixture.Game is not null);
            Restart();
        }
    }

    [Fact]
    public void Players_are_told_that_a_game_was_forfeited_by_starting_others_elsewhere()
    {
        var before = _fixture.Gems.Held;
        _fixture.Start(GemRush);
        _online.WaitUntil(() => _fixture.Game is not null);
        for (var elsewhere = 0; elsewhere < 4; elsewhere++)
        {
            // Start and stop share a key, which tells the server that they concern the same entry.
            // A new key each time makes four separate entries.
            var key = new IdempotencyKey();
            Ask("start", key);
            // Stopping the first two uses up the two refunds of the day. The other two stay open,
            // so the game on this device is forfeited and its fee is not returned.
            if (elsewhere < 2) Ask("stop", key);
        }
        // The client learns of the game's room before it can submit the score.
        _online.Faults.Always("multipass-tournament/commit", Fault.Fail);
        PlayOn();
        _online.WaitUntil(() => _fixture.Played.Any());
        _online.Faults.Clear();
        // The first PlayOn ended at the question whether to retry, as the submission failed. This
        // one repeats it and learns of the 0 points.
        PlayOn();
        Assert.True(_fixture.Sees("Only two unfinished games a day are refunded, so this one scores 0 points."));
        Assert.Equal((before - Fee, before - Fee), _fixture.Gems);
        _online.Advance(minutes: 1);
        Assert.Single(TestAnalytics.Sent(), line => line.StartsWith("room_start "));

        void Ask(string path, IdempotencyKey key) => _online.Await(
            _fixture.Session.Server.RequestAsync($"multipass-tournament/{path}", new { tournament_id = "sunrise-cup", ad_payment = true }, key));
    }

    [Fact]
    public void A_free_game_is_paid_with_ads_but_never_the_first_one()
    {
        Restart(adsBefore: 1);
        // No ad succeeds from here on, so a game that depends on one can't be completed.
        DeveloperConsole.Run("ads failure");
        Assert.False(FreeEntry.RequiresAd());
        PlayOnce(FreeEntry);
        Assert.True(FreeEntry.RequiresAd());
        var noAds = _fixture.Session.Player.Inventory.AdFreeEntries;
        // An item for entries without ads removes the need for one. It is taken away again below,
        // so that the next start does depend on an ad.
        noAds.Value = 1;
        Assert.False(FreeEntry.RequiresAd());
        noAds.Value = 0;

        // Without its ad, the second game doesn't start, or doesn't count.
        _fixture.Start(FreeEntry);
        _online.WaitUntil(() => _fixture.IsInMenu);
        Assert.Null(_fixture.Game);

        // Now the ad is due only after the game, so the game can be played, but its score is held
        // back when the ad fails.
        Restart(adsBefore: 0);
        DeveloperConsole.Run("ads failure");
        _fixture.Start(FreeEntry);
        PlayOn();
        // Discarding the score has to tell the server, which fails at first. The player must be
        // able to repeat it and still reach the menu.
        _online.Faults.Always("multipass-tournament/stop", Fault.Fail);
        _fixture.Tap("Discard score");
        _online.WaitUntil(() => _fixture.Sees("You're offline"));
        _online.Game.Run(1);
        _online.Faults.Clear();
        _fixture.Tap("Try again");
        _online.WaitUntil(() => _fixture.IsInMenu && _fixture.Sees("Your last game was cut short"));
        // Only the very first game counts, neither the one that didn't start nor the discarded
        // one.
        Assert.Single(_fixture.Played);

        // Players who are guided to their next game see no ads.
        _fixture.Tap("Continue");
        // Ads still fail here, so the game can only reach a result if none is asked for, neither
        // before nor after it.
        _fixture.Tournaments.AreAdsSkipped = true;
        PlayOnce(FreeEntry);
        Assert.Equal(2, _fixture.Played.Count());

        // No ad is owed if none can be shown.
        Restart(adsBefore: 0, adAfter: "banner");
        DeveloperConsole.Run("ads failure");
        PlayOnce(FreeEntry);
    }

    [Theory]
    [InlineData(false, false, "Your score is safe")]
    [InlineData(false, true, "Your score isn't saved yet")]
    [InlineData(true, false, "Your score isn't saved yet")]
    public void A_failed_score_submission_shows_whether_the_disk_is_full(bool isDiskFull, bool isFullForServer, string title)
    {
        _fixture.Start(GemRush);
        _online.WaitUntil(() => _fixture.Game is not null);
        _online.Faults.Always("multipass-tournament/commit", isFullForServer ? Fault.DiskFull : Fault.Fail);
        // A folder in the file's place prevents writing, as a full disk does.
        if (isDiskFull) Directory.CreateDirectory(Path.Combine(App.Storage.Root, "preferences.json.new"));
        PlayOn();
        // After a plain failure the score is still stored on this device, so the title may
        // reassure the player. If the device or the server can't write, it must not.
        Assert.True(_fixture.Sees(title));
    }

    [Fact]
    public void An_entry_fee_is_reported_even_if_the_balance_arrives_first()
    {
        var (gate, before) = (new TaskCompletionSource(), _fixture.Gems.Held);
        // The server takes the fee at once, but its response is held until the gate opens. The new
        // balance therefore reaches the client by another request.
        _online.Faults.Next("multipass-tournament/start", Fault.HoldResponse(() => gate.Task));
        _fixture.Start(GemRush);
        _online.Game.Run(90);
        _online.WaitUntil(() => _fixture.Session.Wallet.Gems.Value == before - Fee);
        gate.SetResult();
        _online.WaitUntil(() => _fixture.Game is not null);
        // The balance already lacks the fee when the response arrives, so a report based on the
        // change of the balance at that moment would be missing. It must be there exactly once,
        // with the amount 50.
        Assert.Single(TestAnalytics.Sent(), line => line.StartsWith("currency_spend ") && line.Contains($" amount={Fee} "));
    }

    [Fact]
    public void A_no_ads_item_is_used_up_only_once_even_if_the_response_is_lost()
    {
        var noAds = _fixture.Session.Player.Inventory.AdFreeEntries;
        noAds.Value = 1;
        // The server has already used the item when the response is lost, so the repeated request
        // must not use another.
        _online.Faults.Next("multipass-tournament/start", Fault.LoseResponse);
        PlayOnce(FreeEntry);
        Assert.Equal(0u, noAds.Value);
        // The report has to name the balance from before the entry, although the count is already
        // 0 by now.
        Assert.Contains(TestAnalytics.Sent(), line => line.StartsWith("currency_spend ") && line.Contains(" type=no_ads ") && line.Contains(" balance_old=1 "));
    }

    [Theory]
    [InlineData("claim")]
    [InlineData("claim-slice-v2")]
    public void A_late_prize_response_doesnt_restore_gems_that_were_spent_since(string path)
    {
        // In the first case the server pays the prize and the response is lost. In the second the
        // claim fails, so that the prize is still open after the restart and is claimed through
        // claim-slice-v2, whose response is lost instead.
        _online.Faults.Always("multipass-tournament/participation/claim", path == "claim" ? Fault.LoseResponse : Fault.Fail);
        _online.Faults.Always("multipass-tournament/participation/claim-slice-v2", Fault.LoseResponse);
        PlayOnce(GemRush);
        var prize = Assert.Single(_fixture.Played);
        _online.WaitUntil(() => prize.State.Value == ParticipationState.Results);
        if (path != "claim")
        {
            Restart();
            prize = Assert.Single(_fixture.Played);
            // This can't finish while the responses are lost, so it isn't awaited.
            _ = _fixture.Tournaments.ClaimAllAsync();
        }
        // The fee of a second game is paid between the prize and the response about it.
        _fixture.Start(GemRush);
        _online.WaitUntil(() => _fixture.Game is not null);

        _online.Faults.Clear();
        _online.WaitUntil(() => prize.State.Value == ParticipationState.Claimed);
        var (shown, held) = _fixture.Gems;
        // A repeated response may carry a balance from before that fee. If the client took it
        // over, more gems would be shown than the player holds.
        Assert.Equal(held, shown);
    }

    [Fact]
    public void A_failed_prize_claim_succeeds_after_a_restart_despite_an_incomplete_response()
    {
        var errors = new List<string>();
        void RecordError(string message, string stack, LogLevel level) => errors.Add(message);
        Log.Written += RecordError;
        _online.Faults.Always("multipass-tournament/participation/claim", Fault.Fail);
        PlayOnce(GemRush);
        var participation = Assert.Single(_fixture.Played).Id;
        // The message shows that the client has tried to claim and failed, so the restart below
        // comes after the attempt. Its text has to match the log exactly.
        _online.WaitUntil(() => errors.Contains($"An error occurred while trying to claim participation with id:\"{participation}\" for tournament:\"gem-rush\""));
        // The log is shared by the whole process, so the handler must not outlive its use.
        Log.Written -= RecordError;

        Restart();
        _online.Faults.Clear();
        // Only the first response lacks the ids. The client has to cope with the null and still
        // get the prize marked as claimed.
        _online.Faults.Next("multipass-tournament/participation/claim-slice-v2", Fault.Respond("""{"success": true, "result": {"ids": null}}"""));
        _online.Await(_fixture.Tournaments.ClaimAllAsync());
        _online.WaitUntil(() => Assert.Single(_fixture.Played).State.Value == ParticipationState.Claimed);
    }

    [Fact]
    public void A_refusal_to_end_the_last_game_doesnt_block_the_next_one()
    {
        _fixture.Start(GemRush);
        _online.WaitUntil(() => _fixture.Game is not null);
        // The refusal is never cleared, so it is still in force while the new program settles the
        // old game and starts the next one.
        _online.Faults.Always("multipass-tournament/stop", Fault.Respond("""{"success": false, "error": {"code": "broken", "text": "No."}}"""));
        Restart();
        PlayOnce(GemRush);
    }

    [Fact]
    public void Abandoning_a_failed_entry_returns_to_the_menu_and_refunds_the_fee()
    {
        var before = _fixture.Gems.Held;
        // Four rounds exceed the two refunds for interrupted games, so this also shows that
        // entries given up before a game don't count toward that limit.
        for (var game = 0; game < 4; game++)
        {
            // The server takes the fee but the client doesn't learn of it, and the request to undo
            // the entry fails as well. The refund therefore has to wait until the faults are
            // cleared.
            _online.Faults.Always("multipass-tournament/start", Fault.LoseResponse);
            _online.Faults.Always("multipass-tournament/stop", Fault.Fail);
            _fixture.Start(GemRush);
            _online.WaitUntil(() => _fixture.IsAskedToRetry);
            _online.Game.Run(1);
            _fixture.Tap("Not now");
            _online.WaitUntil(() => _fixture.IsInMenu);
            // The client may go on trying in the background, but it must not pull the player out
            // of the menu or ask again.
            _online.Advance(minutes: 2);
            Assert.True(_fixture.IsInMenu && !_fixture.IsAskedToRetry);
            _online.Faults.Clear();
            _online.WaitUntil(() => _fixture.Gems == (before, before));
        }
        Assert.Empty(_fixture.Played);
    }

    [Fact]
    public void An_abandoned_entry_that_reaches_the_server_late_starts_no_game()
    {
        var before = _fixture.Gems.Held;
        var arrival = new TaskCompletionSource();
        _online.Faults.Always("multipass-tournament/start", Fault.ArriveLate(arrival.Task));
        _fixture.Start(GemRush);
        _online.WaitUntil(() => _fixture.IsAskedToRetry);
        _online.Game.Run(1);
        _fixture.Tap("Not now");
        _online.WaitUntil(() => _fixture.IsInMenu);
        _online.Faults.Clear();
        // The held request reaches the server only now, after the player has given up the entry.
        // It must neither take the fee nor leave a game open.
        arrival.SetResult();
        Assert.Equal((before, before), _fixture.Gems);
        PlayOnce(GemRush);
        Assert.Single(_fixture.Played);
    }

    [Theory]
    [InlineData(0, "Play this one to the end")]
    [InlineData(1, "Combo")]
    public void The_menu_accepts_no_input_while_a_game_is_being_entered(uint freeStops, string end)
    {
        // Without free stops left, the warning about unfinished games ends the wait. With one
        // left, the game itself opens and shows "Combo".
        _fixture.Session.Player.FreeStopsLeft.Value = freeStops;
        // The lost response and the failing profile request prolong the entry, which leaves more
        // time in which the menu could wrongly open up.
        _online.Faults.Next("multipass-tournament/start", Fault.LoseResponse);
        _online.Faults.Always("profile/info", Fault.Fail);
        _fixture.Start(GemRush);
        _online.WaitUntil(() =>
        {
            var isThere = _fixture.Sees(end);
            // This is checked every time the condition is evaluated, so even a short moment with
            // an open menu fails the test.
            Assert.True(isThere || !_fixture.IsMenuOpen);
            return isThere;
        });
    }

    [Fact]
    public void After_an_abandoned_entry_the_next_game_leads_to_a_result()
    {
        _online.Faults.Always("multipass-tournament/start", Fault.LoseResponse);
        _fixture.Start(GemRush);
        _online.WaitUntil(() => _fixture.IsAskedToRetry);
        // The faults end before the player gives up, so the entry can be undone right away, unlike
        // in the test where stopping fails too.
        _online.Faults.Clear();
        _online.Game.Run(1);
        _fixture.Tap("Not now");
        _online.WaitUntil(() => _fixture.IsInMenu);

        PlayOnce(GemRush);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_interrupted_game_is_refunded_at_the_next_start_despite_lost_responses(bool isClosedAgain)
    {
        var before = _fixture.Gems.Held;
        _fixture.Start(GemRush);
        _online.WaitUntil(() => _fixture.Game is not null);

        // The server refunds the game, but the new program doesn't hear of it. Asking again, by a
        // tap or by another start, must not refund it twice.
        _online.Faults.Always("multipass-tournament/stop", Fault.LoseResponse);
        Restart();
        _online.Faults.Clear();
        if (isClosedAgain) Restart();
        else _fixture.Tap("Try again");
        // The entries have to be loaded again before the balance and the message can be judged.
        _online.WaitUntil(() => _fixture.Tournaments.Entries.Count > 0);
        Assert.Equal((before, before), _fixture.Gems);
        Assert.True(_fixture.Sees("Your last game was cut short"));
    }

    [Theory]
    [InlineData("""{"success": true}""")]
    [InlineData("""{"success": true, "result": {}}""")]
    public void An_incomplete_response_about_the_last_game_doesnt_block_the_next_one(string response)
    {
        _fixture.Start(GemRush);
        _online.WaitUntil(() => _fixture.Game is not null);
        // The response claims success but lacks the details. It stays in force, so the next game
        // has to start and finish in spite of it.
        _online.Faults.Always("multipass-tournament/stop", Fault.Respond(response));
        Restart();
        PlayOnce(GemRush);
    }

    [Theory]
    [InlineData("gem-rush", EntryTheme.Gems)]
    [InlineData("lucky-coin", EntryTheme.Free)]
    public void A_game_that_closes_before_it_starts_is_refunded_including_free_entries(string tournament, EntryTheme theme)
    {
        var before = _fixture.Gems.Held;
        // Games that never open don't count toward the limit of abandoned games.
        foreach (var _ in Enumerable.Range(0, 3))
        {
            _fixture.Start(_fixture.Entry(tournament, theme));
            // The second start follows at once, as if the player tapped two entries quickly. The
            // balance must come out even all the same.
            _fixture.Start(GemRush);
            _online.WaitUntil(() => _fixture.Game is not null);
            // A game that was closed before it began doesn't count as played, so this stays true
            // in all three rounds.
            Assert.True(_fixture.Game!.IsFirstGame);
            _fixture.Game.Close();
            _online.WaitUntil(() => _fixture.IsInMenu);
            // A free entry may be locked for a while after its use. The next round can start only
            // when it has no timer or the timer has run out.
            _online.WaitUntil(() => _fixture.Entry(tournament, theme).Timer is not { } timer || timer.AvailableTime.Value <= App.Clock.UtcNow);
        }
        Assert.Equal((before, before), _fixture.Gems);
        Assert.Empty(_fixture.Played);
    }

    [Theory]
    [InlineData("start")]
    [InlineData("commit")]
    public void A_refused_game_costs_nothing_and_the_player_is_informed(string path)
    {
        var before = _fixture.Gems.Held;
        // The first attempt gets an empty success, which the client can't use and asks to retry.
        // The second gets the refusal.
        _online.Faults.Next($"multipass-tournament/{path}",
            Fault.Respond("""{"success": true, "result": {}}"""), Fault.Respond("""{"success": false, "error": {"code": "tournament_closed", "text": "It is over."}}"""));
        _fixture.Start(GemRush);
        PlayOn();
        // The first PlayOn stops at the question after the empty response, and this one taps "Try
        // again" and meets the refusal.
        PlayOn();
        _online.WaitUntil(() => _fixture.IsInMenu && _fixture.Sees("The tournament has changed"));
        Assert.Equal((before, before), _fixture.Gems);

        _fixture.Tap("Continue");
        // Both prepared responses are used up, so a new game has to work normally.
        _fixture.Start(GemRush);
        PlayOn();
        Assert.NotNull(_fixture.Result);
    }

    [Fact]
    public void Players_who_cant_pay_stay_in_the_menu()
    {
        GemRush.Gems = 1_000_000;
        _fixture.Start(GemRush);
        // Nothing is awaited after the start, so the refusal has to come at once, from the balance
        // that the client knows.
        Assert.Same(GemRush, _fixture.Unaffordable);
        Assert.True(_fixture.IsInMenu);
    }

    /// <summary>
    /// The entry is looked up at each use, because a restart replaces the fixture and its entries.
    /// </summary>
    TournamentEntry FreeEntry => _fixture.Entry("sunrise-cup", EntryTheme.Free);

    static ScoreNotSentScreen ScoreNotSentExample() => new("GameNotSaved");

    TournamentEntry GemRush => _fixture.Entry("gem-rush", EntryTheme.Gems);

    /// <summary>
    /// The first word of a line is the name of the report. The spaces around the id keep it from
    /// matching a longer one.
    /// </summary>
    static IEnumerable<string> RoomReports(Participation game) =>
        TestAnalytics.Sent().Where(line => line.Contains($" participation_id={game.Id} ")).Select(line => line.Split(' ')[0]);

    /// <summary>The default score of <see cref="PlayOn"/> always wins a prize.</summary>
    uint Prize()
    {
        var prize = _fixture.Played.Single().OwnPrize.Gems;
        // A prize of 0 would hide a payment that is missing or made twice.
        Assert.NotEqual(0u, prize);
        return prize;
    }

    void PlayOnce(TournamentEntry entry)
    {
        _fixture.Start(entry);
        PlayOn();
        // PlayOn also returns when the client asks to retry, so this makes sure that the game
        // really reached its result.
        Assert.NotNull(_fixture.Result);
    }

    /// <summary>Continues the game as far as possible.</summary>
    void PlayOn(uint score = 200_000)
    {
        // A question left over from an earlier call has to be answered first, or the wait below
        // would end at once.
        if (_fixture.IsAskedToRetry) _fixture.Tap("Try again");
        _online.WaitUntil(() =>
        {
            // The condition also does the playing: as soon as a game is open, it ends the round
            // and submits the score. The wait is over when the client asks to retry or the player
            // is in the menu, so a game must have been started before.
            if (_fixture.Game is not null)
            {
                _fixture.EndRound(score);
                _fixture.Tap("Submit score");
            }
            return _fixture.IsAskedToRetry || _fixture.IsInMenu;
        });
    }

    /// <param name="adsBefore">The number of ads before free games, which one more ad follows. By default, the usual settings apply.</param>
    /// <param name="adAfter">The type of the ad after a free game.</param>
    /// <param name="isKilled">Ends the program without the time to save anything.</param>
    /// <param name="minutesLater">How far the system clock advances before the restart.</param>
    void Restart(int? adsBefore = null, string adAfter = "interstitial", bool isKilled = false, int minutesLater = 0)
    {
        var player = _fixture.Player;
        var openGame = $"{player.UserId}_OPEN_GAME_SAVE";
        // Disposing the fixture may save the open game once more. The text is read before that and
        // put back below for a killed program, which then finds only what it had saved while
        // running.
        var savedGame = App.Storage.Preferences.Get(openGame, "");
        _fixture.Dispose();
        _online.Restart();
        if (isKilled) App.Storage.Preferences.Set(openGame, savedGame);
        // A negative number sets the clock back, for example by an hour with -60.
        _online.Game.Time.UtcNow = _online.Game.Time.UtcNow.AddMinutes(minutesLater);
        // The response has to be prepared before the new fixture opens, as it is meant for the
        // settings that are loaded at the start.
        if (adsBefore is not null) _online.Faults.Next("config/global", Fault.Respond(Settings.Replace("BEFORE", $"{adsBefore}").Replace("AFTER", adAfter)));
        _fixture = new TournamentFixture(_online, player).Open();
    }

    public void Dispose()
    {
        _fixture.Dispose();
        _online.Dispose();
    }
}
