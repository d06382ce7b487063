/*
 * Plays games on a server inside the test process and checks what its leaderboards show, pay and
 * store. A test usually creates a guest, starts and commits games, moves the shared `Time` instead
 * of waiting, and then asks `leaderboard/result` for the periods. The `start_unix_time` of a
 * period is the key with which `leaderboard/rating` lists its rows and `leaderboard/claim` pays
 * its prize. Where the clock stands at each request decides which period a game falls into, so the
 * order of the `Time.Advance` calls is part of each scenario. The accessors at the end reach the
 * server's own SQLite connection to measure its reads.
 */
using System.Runtime.CompilerServices;
using System.Text.Json;
using LocalServer.Core;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace LocalServer.Tests.Competitions;

public class LeaderboardTests : ServerTest
{
    /// <summary>
    /// `days` is how far the clock must move for the first period to end, and `gemsWon` is what the
    /// claim must add to the 500 gems of a new guest.
    /// </summary>
    [Theory]
    [InlineData("daily-best", 1, 200)]
    [InlineData("weekly-medals", 7, 10)]
    public async Task A_leaderboard_period_ranks_the_player_and_pays_its_prize_once_after_its_end(string board, int days, int gemsWon)
    {
        var player = await GameClient.NewGuest(Server);
        await player.Post("multipass-tournament/start", new { tournament_id = "sunrise-cup", ad_payment = true });
        Time.Advance(TimeSpan.FromMinutes(4));
        await player.Post("multipass-tournament/commit", new { tournament_id = "sunrise-cup", score = 999_990 });

        var periods = await player.Post("leaderboard/result", new { lb_id = board, cnt = 255, skip = 0 });
        var period = periods.EnumerateArray().Single();
        Assert.Equal("progress", period.GetProperty("state").GetString());
        var start = period.GetProperty("start_unix_time").GetInt64();
        var rating = await player.Post("leaderboard/rating", new { lb_id = board, start_unix_time = start, from_place = 0, to_place = 255 });
        Assert.InRange(rating.GetArrayLength(), 10, 61);
        // Places start at 1 and the rows come in order of place, so the row of place 1 has index
        // 0.
        Assert.Equal(player.Id, rating[period.GetProperty("place").GetInt32() - 1].GetProperty("prof_id").GetString());
        var claim = new { lb_id = board, start_unix_time = start };
        Assert.Equal("prize_not_open", await player.Refused("leaderboard/claim", claim));

        Time.Advance(TimeSpan.FromDays(days));
        periods = await player.Post("leaderboard/result", new { lb_id = board, cnt = 255, skip = 0 });
        // The newest period comes first: the one now running, then the one that has just ended and
        // can be claimed.
        Assert.Equal(["progress", "ranged"], periods.EnumerateArray().Select(entry => entry.GetProperty("state").GetString()));
        var balance = (await player.Post("leaderboard/claim", claim)).GetProperty("balance");
        // The entry was paid with an ad, so the balance is still the initial 500 plus the prize,
        // for example 510 for the weekly board.
        Assert.Equal(500 + gemsWon, balance.GetProperty("soft_balance").GetInt32());

        // The clock is wrong for a moment, as after a start with an empty battery.
        Time.Advance(TimeSpan.FromDays(-1000));
        // This request makes the server work on leaderboards at the wrong date. After the clock is
        // back at the same moment as before, the claim must still be known as paid.
        await player.Post("leaderboard/result", new { lb_id = board, cnt = 255, skip = 0 });
        Time.Advance(TimeSpan.FromDays(1000));
        Assert.Equal("prize_not_open", await player.Refused("leaderboard/claim", claim));
    }

    /// <summary>
    /// The third case fails to count because the board belongs to another game, the fourth because
    /// the score is 0.
    /// </summary>
    [Theory]
    [InlineData("daily-best", "blocks", 600_000, true)]
    [InlineData("match3-daily-best", "match3", 3_400, true)]
    [InlineData("daily-best", "match3", 3_400, false)]
    [InlineData("daily-best", "blocks", 0, false)]
    public async Task An_onboarding_game_counts_in_the_leaderboard_of_its_game_if_it_scored_points(string board, string game, uint score, bool counts)
    {
        var player = await GameClient.NewGuest(Server);
        // The property's value is itself JSON, so the name of the game needs its own quotes inside
        // the string.
        await player.Post("profile/set-property", new { key = "ONBOARDING_GAME_ID", value = $"\"{game}\"" });
        await player.Post("onboarding/tutorial-game/commit", new { score });
        // A later choice doesn't change the first game.
        await player.Post("profile/set-property", new { key = "ONBOARDING_GAME_ID", value = "\"vortawing\"" });
        Time.Advance(TimeSpan.FromDays(1));

        var periods = await player.Post("leaderboard/result", new { lb_id = board, cnt = 255, skip = 0 });
        // Place 0 means that the player has no score in the period. A counted game gives today
        // without a place and yesterday with one; otherwise only today is listed.
        Assert.Equal(counts ? [false, true] : [false], periods.EnumerateArray().Select(period => period.GetProperty("place").GetInt32() > 0));
    }

    [Fact]
    public async Task The_daily_leaderboard_is_the_same_for_all_and_includes_scores_rivals_showed_in_rooms()
    {
        var (player, friend) = (await GameClient.NewGuest(Server), await GameClient.NewGuest(Server));
        // Collects the rows that each newcomer saw in the onboarding game, to compare them later
        // with the daily leaderboard.
        var onboardingRows = new List<JsonElement>();
        for (var game = 0; game < 10; game++)
        {
            var newcomer = await GameClient.NewGuest(Server);
            await newcomer.Post("onboarding/tutorial-game/commit", new { score = 300_000 });
            onboardingRows.AddRange((await newcomer.Post("onboarding/tutorial-game/result")).GetProperty("players").EnumerateArray());
        }
        for (var game = 0; game < 3; game++)
        {
            await player.Post("multipass-tournament/start", new { tournament_id = "sunrise-cup", ad_payment = true });
            Time.Advance(TimeSpan.FromMinutes(4));
            await player.Post("multipass-tournament/commit", new { tournament_id = "sunrise-cup", score = 300_000 });
        }
        Time.Advance(TimeSpan.FromMinutes(2));

        var start = (await player.Post("leaderboard/result", new { lb_id = "daily-best", cnt = 1, skip = 0 }))[0].GetProperty("start_unix_time").GetInt64();
        var day = new { lb_id = "daily-best", start_unix_time = start, from_place = 0, to_place = 255 };
        var rating = await player.Post("leaderboard/rating", day);
        // Comparing the whole JSON text covers the order of the rows as well as their ids and
        // scores, though the friend has played nothing.
        Assert.Equal($"{rating}", $"{await friend.Post("leaderboard/rating", day)}");
        // `ToDictionary` throws on a repeated key, so this also requires that nobody is listed
        // twice.
        var best = rating.EnumerateArray().ToDictionary(row => row.GetProperty("prof_id").GetString()!, row => row.GetProperty("score").GetInt64());
        var rooms = await player.Post("multipass-tournament/participation/active");
        var shownRows = rooms.EnumerateArray().SelectMany(room => room.GetProperty("room_results").EnumerateArray()).ToList();
        // Three rooms of five, each including the player's own row.
        Assert.Equal(3 * 5, shownRows.Count);
        // Of the players in the onboarding games, only the newcomers and some rivals are on the daily leaderboard.
        shownRows.AddRange(onboardingRows.Where(row => best.ContainsKey(row.GetProperty("id").GetString()!)));
        // The lower bound is 26: 15 room rows, the ten newcomers and at least one rival from their
        // games. It keeps the filter above from passing with hardly any rows left.
        Assert.InRange(shownRows.Count, 3 * 5 + 10 + 1, 3 * 5 + 60);
        // The leaderboard holds the best score of the day, so a shown score may be lower but not
        // higher. A room row whose id is missing from the leaderboard fails at the lookup.
        Assert.All(shownRows, row => Assert.True(best[row.GetProperty("id").GetString()!] >= row.GetProperty("score").GetInt64()));
    }

    [Fact]
    public async Task Results_seen_while_the_clock_was_ahead_still_change_until_the_real_end()
    {
        var player = await GameClient.NewGuest(Server);
        await player.Play(score: 10);
        Time.Advance(TimeSpan.FromDays(1));
        // With the clock a day ahead, the first day looks finished, and the server answers with
        // its result.
        Assert.Equal(10, await ScoreOfFirstDay());

        // Returns to the first day, where a better game must still replace the 10 points already
        // reported as a past result.
        Time.Advance(TimeSpan.FromDays(-1));
        await player.Play(score: 20);
        Time.Advance(TimeSpan.FromDays(2));
        Assert.Equal(20, await ScoreOfFirstDay());

        // Periods are listed newest first, so the last one is the day on which the test began.
        async Task<int> ScoreOfFirstDay() =>
            (await player.Post("leaderboard/result", new { lb_id = "daily-best", cnt = 255, skip = 0 })).EnumerateArray().Last().GetProperty("score").GetInt32();
    }

    [Fact]
    public async Task Prizes_cover_as_many_places_as_there_are_recently_active_players()
    {
        // The second guest needs no variable: being created is enough to count as recently active.
        var (player, _) = (await GameClient.NewGuest(Server), await GameClient.NewGuest(Server));
        Assert.Equal(62, await CountPlaces());
        Time.Advance(TimeSpan.FromDays(7));
        await player.Post("profile/update-session");
        // After seven days only `player` has been seen again, so the other guest no longer adds a
        // place: 62 becomes 61.
        Assert.Equal(61, await CountPlaces());

        // `low_place` counts from 0, so the last prize's value plus 1 is the number of places
        // covered.
        async Task<int> CountPlaces() =>
            (await player.Post("leaderboard/list"))[0].GetProperty("rewards").EnumerateArray().Last().GetProperty("low_place").GetInt32() + 1;
    }

    [Fact]
    public async Task Leaderboards_read_only_games_of_the_period_and_cache_past_results()
    {
        var (player, friend) = (await GameClient.NewGuest(Server), await GameClient.NewGuest(Server));
        await friend.Post("onboarding/tutorial-game/commit", new { score = 10 });
        await friend.Play();
        var pages = await CountPagesRead();
        // Copies the friend's games to each of the 5,000 days before, by moving the times back
        // 86,400 seconds per step. The recursive query only supplies the numbers 1 to 5,000.
        ChangeData("""
            with recursive earlier(n) as (select 1 union all select n + 1 from earlier where n < 5000)
            insert into passes (id, player, tournament, game, league, opened, score, played, room_closes, medals)
            select n, player, tournament, game, league, opened, score, played - 86400 * n, room_closes - 86400 * n, medals from passes, earlier;
            with recursive earlier(n) as (select 1 union all select n + 1 from earlier where n < 5000)
            insert into first_scores (player, game, score, played) select player, game, score, played - 86400 * n from first_scores, earlier
            """);
        // With thousands of times more rows, the reads may at most double, which a scan of the
        // whole history would exceed. The lower bound of 1 proves that the counter measures
        // something.
        Assert.InRange(await CountPagesRead(), 1, 2 * pages);
        for (var day = 0; day < 20; day++, Time.Advance(TimeSpan.FromDays(1)))
            await player.Play(score: 10);
        pages = await CountPagesRead();
        // The first count includes working out the 20 new past days. The second finds them cached
        // and may need at most half as many pages.
        Assert.InRange(await CountPagesRead(), 1, pages / 2);

        async Task<int> CountPagesRead()
        {
            var before = PagesRead();
            foreach (var board in new[] { "daily-best", "weekly-medals" })
                await player.Post("leaderboard/result", new { lb_id = board, cnt = 255, skip = 0 });
            return PagesRead() - before;
        }

        // SQLite counts pages per connection, so use the server's own.
        int PagesRead() => new[] { raw.SQLITE_DBSTATUS_CACHE_HIT, raw.SQLITE_DBSTATUS_CACHE_MISS }.Sum(counter =>
        {
            // Hits and misses are added because a page counts as read whether or not it was in
            // SQLite's cache. Without a reset the counters keep running, so `CountPagesRead` can
            // take a difference.
            raw.sqlite3_db_status(ConnectionOf(DatabaseOf(ApiOf(Server))).Handle, counter, out var pages, out _, resetFlg: 0);
            return pages;
        });
    }

    [Fact]
    public async Task Each_data_folder_has_its_own_rivals_and_keeps_them()
    {
        var (one, other) = (NewFolder(), NewFolder());
        var rivals = await AskRivals(one);

        Assert.Equal(rivals, await AskRivals(one));
        Assert.NotEqual(rivals, await AskRivals(other));

        // Starts a server on the folder and stops it again before returning, so a second call with
        // the same folder tests what was stored there. The guest is new each time but has no
        // score, so equal texts mean equal rivals.
        async Task<string> AskRivals(string folder)
        {
            await using var server = await GameServer.StartAsync(new() { DataFolder = folder, Time = Time });
            var player = await GameClient.NewGuest(server);
            var periods = await player.Post("leaderboard/result", new { lb_id = "daily-best", cnt = 1, skip = 0 });
            var start = periods[0].GetProperty("start_unix_time").GetInt64();
            return $"{await player.Post("leaderboard/rating", new { lb_id = "daily-best", start_unix_time = start, from_place = 0, to_place = 255 })}";
        }
    }

    /// <summary>
    /// The three accessors lead from the server to its API, database and connection. The names are
    /// matched at run time, so renaming one of these private fields breaks the test without a
    /// compiler error.
    /// </summary>
    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_api")]
    static extern ref Api ApiOf(GameServer server);

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_database")]
    static extern ref Database DatabaseOf(Api api);

    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "_connection")]
    static extern ref SqliteConnection ConnectionOf(Database database);
}
