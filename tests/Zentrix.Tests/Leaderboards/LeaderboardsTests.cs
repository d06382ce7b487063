/*
 * Tests PlayerLeaderboards against a local server whose clock and faults the tests control. Play
 * sends scores straight to the server, and Open then builds the client's tournaments and
 * leaderboards and loads them. Some tests use the server's real rankings and prizes; others
 * replace its replies through Respond to try paging, caching and bad data. Close, Open and Restart
 * imitate leaving and returning, with the same player throughout.
 */
using LocalServer;
using Velkor.Engine;
using Velkor.Zentrix.Account;
using Velkor.Zentrix.Leaderboards;
using Velkor.Zentrix.Tournaments;
using Zentrix.Tests.Net;
using static Velkor.Zentrix.Leaderboards.LeaderboardPeriodState;

namespace Zentrix.Tests.Leaderboards;

public sealed class LeaderboardsTests : IDisposable
{
    /// <summary>
    /// Matches a tournament on the server by its id; Open offers it to the client, and Play enters
    /// it.
    /// </summary>
    static readonly TournamentEntry Cup = new()
    {
        Tournament = new() { Id = "sunrise-cup", Game = new() { TypeName = "Blocks" } },
        IsFree = true,
    };

    readonly OnlineGame _online = new();
    /// <summary>
    /// Not readonly, because Restart replaces the session.
    /// </summary>
    TestSession _test;
    PlayerTournaments _tournaments = null!;
    PlayerLeaderboards _leaderboards = null!;

    public LeaderboardsTests() => _test = new(_online);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_winner_of_the_daily_leaderboard_gets_the_prize_only_once(bool isClosedAtMidnight)
    {
        // Played before Open, so the first load already finds a score and a place.
        Play(score: 1000);
        Open();
        var today = Today;
        Assert.True(today is { State.Value: InProgress, OwnScore: 1000, OwnPlace.Value: > 0 });
        Assert.Same(today, _leaderboards.Active.GameScore.Value);

        Play(score: 999_990);
        // Play bypasses the client's tournaments, so the leaderboards must be told that a score
        // has changed.
        _tournaments.ScorePlaced.Notify(Cup);
        _online.WaitUntil(() => today is { OwnScore: 999_990, OwnPlace.Value: 1 });
        Assert.Equal((300u, true), (today.OwnPrize.Value.Gems, today.Standings.Value![0].Player.IsOwn));

        // The first claim succeeds, but its response is lost.
        var gems = GemsHeld;
        // The server pays but the client never hears of it, so the client has to try again without
        // being paid twice.
        _online.Faults.Always("leaderboard/claim", Fault.LoseResponse);
        // In one case the leaderboards are open when the day ends, in the other they are closed
        // and only find the finished day on reopening.
        if (isClosedAtMidnight) Close();
        _online.Game.Time.Advance(12 * 60 * 60);
        if (isClosedAtMidnight) Open();
        _online.WaitUntil(() => GemsHeld == gems + 300);
        // Spending 50 gems while the claim is unconfirmed checks the sum: 300 won minus 50 spent
        // must show as 250 more, not 300 or 550.
        TestFeatures.Enter(_online, _test, "gem-rush", gems: 50);
        _online.Faults.Clear();
        // The period is looked up again by id, because after Close and Open the object in today
        // belongs to the disposed leaderboards.
        _online.WaitUntil(() => GemsShown == gems + 250 && FindPeriod(today.Id).State.Value == Claimed);

        Restart();
        // Claims once more in the new session, without waiting; the four minutes below give the
        // request time to do harm if it could.
        _ = _leaderboards.ClaimAllAsync();
        _online.Advance(minutes: 4);
        Assert.Equal(Claimed, FindPeriod(today.Id).State.Value);
        Assert.Equal(gems + 250, GemsHeld);
    }

    [Fact]
    public void The_menu_shows_newcomers_an_open_challenge_and_later_the_one_they_are_ranked_in()
    {
        // On this Monday, new periods of all leaderboards begin.
        _online.Game.Time.UtcNow = new(2030, 1, 7, 12, 0, 0, TimeSpan.Zero);
        Open();
        // With a Match3 tournament on offer too, there are challenges of two games to choose from.
        TestFeatures.OffersOf(_tournaments)["other"] = new() { Id = "rainbow-cup", Game = new() { TypeName = "Match3" } };
        Assert.Equal("match3-daily-best", _leaderboards.Active.GameScore.Value!.Leaderboard.Id);

        Play(score: 1000);
        _tournaments.ScorePlaced.Notify(Cup);
        var today = _leaderboards.Periods.Values.Single(period => period.Leaderboard.Id == "daily-best");
        _online.WaitUntil(() => today.OwnPlace.Value > 0);
        // Once the player has a place, the ranked challenge replaces the open one from Match3.
        Assert.Same(today, _leaderboards.Active.GameScore.Value);
    }

    [Fact]
    public void A_clock_set_ahead_neither_loses_nor_duplicates_the_daily_prize()
    {
        Play(score: 1000);
        Open();
        var (today, gems) = (Today, GemsHeld);
        MoveClock(hours: 13);
        _online.WaitUntil(() => today.State.Value == Claimed);
        // A score of 1000 wins a lower prize than the 300 gems of first place, but not nothing.
        Assert.InRange(GemsHeld, gems + 10, gems + 299);

        MoveClock(hours: -13);
        _online.WaitUntil(() => today.State.Value == InProgress);
        Play(score: 999_990);
        MoveClock(hours: 13);
        _online.WaitUntil(() => today.State.Value == Claimed);
        // After the better score, the total is 300 and not the first prize plus 300: only the
        // difference is added.
        Assert.Equal(gems + 300, GemsHeld);

        void MoveClock(int hours)
        {
            // The jump alone changes the time of day; the three minutes after it let timers run,
            // so the client notices.
            _online.Game.Time.UtcNow += TimeSpan.FromHours(hours);
            _online.Game.Time.Advance(3 * 60);
        }
    }

    [Fact]
    public void Long_rankings_are_loaded_in_pages_and_final_ones_are_cached()
    {
        Respond("list", """
            [{"id": "cup", "type": "normal", "state": "active", "game_types": ["Blocks"], "sub_type": "SOFT", "rewards": [
                {"low_place": 0, "ticket": 10, "token": 1.5}, {"low_place": 2, "ticket": 5}, {"low_place": 9, "ticket": 1}]}]
            """);
        Respond("result", """[{"start_unix_time": 100, "end_unix_time": 200, "try_count": 3, "state": "ranged"}]""");
        // The 300 rows come in two pages, 255 and then 45, so the client must ask twice and join
        // them.
        _online.Faults.Next("leaderboard/rating", Success(Rows(1, 255)), Success(Rows(256, 300)));
        Open();
        Check();

        // The ranking is final, so it isn't requested again.
        Close();
        // From now on the server would return an empty ranking; if the client asked again, Check
        // would fail.
        Respond("rating", "[]");
        Open();
        Check();

        Close();
        // Broken JSON makes the cache unreadable. The client must then ask the server, and the
        // empty ranking proves that it did.
        File.WriteAllText(Directory.GetFiles(App.Storage.DataFolder, "leaderboards_participations_cache_*").Single(), "[{");
        Open();
        Assert.Empty(FindPeriod("cup_100").Standings.Value!);

        void Check()
        {
            // Expected values follow from the replies: the end at 200 seconds is 00:03:20, and
            // fourth place scores 1000 - 4 = 996. As low_place counts from 0 and is the last place
            // of its tier, place 1 wins 10 gems, places 2 and 3 win 5, places 4 to 10 win 1, and
            // later ones none. Together that is 10 + 2 × 5 + 7 × 1 = 27.
            var cup = FindPeriod("cup_100");
            Assert.Equal((Results, 3u, new(1970, 1, 1, 0, 3, 20)), (cup.State.Value, cup.TryCount, cup.FinishTime));
            Assert.Equal((4u, 996u, 1u), (cup.OwnPlace.Value, cup.OwnScore, cup.OwnPrize.Value.Gems));
            Assert.Equal(Enumerable.Range(1, 300).Select(place => (uint)place), cup.Standings.Value!.Select(row => row.Player.Place));
            Assert.Equal([10, 5, 5, 1, 1, 1, 1, 1, 1, 1, 0, 0], cup.Standings.Value!.Take(12).Select(row => (int)row.Prize.Gems));
            Assert.Equal(new Prize { Gems = 27, Cash = 1.5 }, cup.Leaderboard.TotalPrize);
        }
    }

    [Fact]
    public void Invalid_leaderboards_are_skipped_without_losing_the_others()
    {
        Respond("list", """
            [{"id": "strange", "type": "team", "state": "frozen"}, {"id": "gone"}, {"id": "endless"}, {"id": "fine", "type": 1, "state": 3}]
            """);
        // Four prepared answers: no periods, an error, an end time beyond what a date can hold,
        // and a valid period.
        _online.Faults.Next("leaderboard/result",
            Success("[]"), Fault.Respond("""{"success": false, "error": {"code": "leaderboard_unknown"}}"""),
            Success("""[{"end_unix_time": 999999999999999}]"""), Success("""[{"start_unix_time": -5, "state": "progress"}]"""));
        Respond("rating", "[]");
        Open();

        // The start time of -5 identifies the one valid period as the survivor.
        Assert.Equal(-5, Assert.Single(_leaderboards.Periods.Values).StartUnixTime);
    }

    [Fact]
    public void Leaderboards_are_loaded_in_parallel()
    {
        Respond("list", """[{"id": "first", "type": 0}, {"id": "second", "type": 1}]""");
        var (missing, all) = (2, new TaskCompletionSource());
        // Neither reply is released until both requests have arrived, so loading one after the
        // other would never get past Open.
        _online.Faults.Always("leaderboard/result", Fault.HoldResponse(() =>
        {
            // Interlocked, since the two requests may be handled on different threads at once.
            if (Interlocked.Decrement(ref missing) == 0) all.SetResult();
            return all.Task;
        }));
        Open();
        Assert.Equal(0, missing);
    }

    [Fact]
    public void A_row_that_cant_be_read_is_left_out_and_the_others_keep_their_places()
    {
        Respond("list", """[{"id": "cup", "type": "normal"}, {"name": "without an id"}, 7]""");
        Respond("result", """[{"start_unix_time": 100, "end_unix_time": 200, "state": "ranged"}, {"start_unix_time": "soon"}, {"end_unix_time": 999999999999999}]""");
        // 8589934590 is twice the largest uint, so the first row can't be read as a score.
        Respond("rating", $$"""
            [{"prof_id": "cheater", "score": 8589934590}, {"prof_id": "fair", "score": 10}, {"prof_id": "{{_test.Session.PlayerId}}", "score": 5}]
            """);
        Open();

        var cup = Assert.Single(_leaderboards.Periods.Values);
        // The player stays third although only two rows remain: places come from the position in
        // the reply, not from the rows that are kept.
        Assert.Equal((3u, 5u), (cup.OwnPlace.Value, cup.OwnScore));
        Assert.Equal(["fair", _test.Session.PlayerId], cup.Standings.Value!.Select(row => row.Player.Id));
    }

    /// <summary>
    /// Period ids join the leaderboard's id and the start in Unix seconds, here midnight UTC of the
    /// day on which the tests begin.
    /// </summary>
    LeaderboardPeriod Today =>
        FindPeriod($"daily-best_{new DateTimeOffset(2030, 1, 1, 0, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds()}");

    /// <summary>
    /// What the client's wallet displays; GemsHeld asks the server instead. Tests compare both to
    /// tell a wrong display from a wrong payment.
    /// </summary>
    uint GemsShown => _test.Session.Wallet.Gems.Value;

    uint GemsHeld => _online.Await(PlayerProfile.FetchAsync(_test.Session.Server)).Items.Balance!.SoftBalance;

    /// <summary>
    /// Throws if the period is missing, so a lost period fails the test at once.
    /// </summary>
    LeaderboardPeriod FindPeriod(string id) => _leaderboards.Periods[id];

    void Respond(string path, string result) => _online.Faults.Always($"leaderboard/{path}", Success(result));

    static Fault Success(string result) => Fault.Respond($$"""{"success": true, "result": {{result}}}""");

    /// <summary>Rows of a ranking in which the player is in fourth place.</summary>
    string Rows(int from, int to) => $"[{string.Join(", ", Enumerable.Range(from, to - from + 1).Select(place =>
        $$"""{"prof_id": "{{(place == 4 ? _test.Session.PlayerId : place)}}", "score": {{1000 - place}}}"""))}]";

    void Play(uint score) => TestFeatures.Play(_online, _test, Cup.Tournament.Id, score);

    void Open()
    {
        // New objects each time, so nothing survives from before except what the server or the
        // stored files hold.
        _tournaments = TestFeatures.NewTournaments(_test);
        TestFeatures.OffersOf(_tournaments)["cup"] = Cup.Tournament;
        _leaderboards = TestFeatures.NewLeaderboards(_test, _tournaments);
        _online.Await(_test.Session.LoadAsync(_leaderboards.LoadAsync));
    }

    void Close() => _leaderboards.Dispose();

    void Restart()
    {
        Close();
        // Read before the session is disposed; the new session gets the same player, without which
        // the earlier prize couldn't be checked.
        var player = _test.Services.Identity.Value;
        _test.Dispose();
        _online.Restart();
        _test = new(_online, player);
        Open();
    }

    public void Dispose()
    {
        // Uses what Open has created, so each test must call Open at least once. The server goes
        // last, as the other two depend on it.
        Close();
        _test.Dispose();
        _online.Dispose();
    }
}
