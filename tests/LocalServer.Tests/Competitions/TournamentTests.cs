/*
 * Tests the life of a tournament game over the server's requests: `start` charges the entry,
 * `commit` records a score, `stop` gives the game up, and the `participation` requests show the
 * room and pay the prize. The `key` of a request ties it to one game or device, which lets the
 * server recognise retries and late requests. Most tests use the gem-rush entry for 50 gems and
 * compare the balance with the 500 gems of a new guest. Room results are read only after `Time`
 * has moved on about two minutes from the commit.
 */
using System.Text.Json;
using LocalServer.Competitions;

namespace LocalServer.Tests.Competitions;

public class TournamentTests : ServerTest
{
    /// <summary>
    /// The entry costs 50 gems, which the requests call `ticket`. `Gems` reads the balance under
    /// the same name.
    /// </summary>
    static readonly object GemRush = new { tournament_id = "gem-rush", start_option = new { token = 0, ticket = 50 } };

    [Fact]
    public async Task Retries_after_lost_responses_and_restarts_charge_and_pay_a_game_only_once()
    {
        var player = await GameClient.NewGuest(Server);

        await PostTwice("multipass-tournament/start", GemRush);
        Assert.Equal(450, await Gems(player));

        Time.Advance(TimeSpan.FromMinutes(3));
        var game = await PostTwice("multipass-tournament/commit", new { tournament_id = "gem-rush", score = 3000 });
        // The finished game can't be replaced by a better score. The same score under another key,
        // as sent below, is taken as a repetition and returns the game already recorded.
        Assert.Equal("pass_missing", await player.Refused("multipass-tournament/commit", new { tournament_id = "gem-rush", score = 9000 }));
        var again = await player.Post("multipass-tournament/commit", new { tournament_id = "gem-rush", score = 3000 }, key: "after a restart");
        Assert.Equal(game.GetProperty("id").GetString(), again.GetProperty("id").GetString());

        // The room needs this time before its results and the prize are ready.
        Time.Advance(TimeSpan.FromMinutes(2));
        var participation = new { participation_id = game.GetProperty("id").GetString() };
        game = await player.Post("multipass-tournament/participation/info", participation);
        Assert.True(game.GetProperty("reward").GetProperty("is_rewarded").GetBoolean());
        var rows = game.GetProperty("room_results").EnumerateArray().Select(row => row.GetProperty("id").GetString()).ToList();
        Assert.Equal(8, rows.Count);

        // Works out the expected prize from the player's row and the tournament's own reward
        // table, so the test holds whatever place the player gets.
        var won = PrizeOf(rows.IndexOf(player.Id), await player.Post("multipass-tournament/info", GemRush));
        await PostTwice("multipass-tournament/participation/claim", participation);
        // This claim has no retry key, so it is a new request, and the prize has already been
        // paid.
        Assert.Equal("prize_not_open", await player.Refused("multipass-tournament/participation/claim", participation));
        Assert.Equal(450 + won, await Gems(player));

        // Sends a request whose response gets lost, restarts the server and sends it again with
        // the same key. The second response must come from what the server stored. `Restart`
        // returns a new client, which replaces `player` for the rest of the test, too.
        async Task<JsonElement> PostTwice(string path, object body)
        {
            Server.Faults.Next(path, Fault.LoseResponse);
            await Assert.ThrowsAsync<HttpRequestException>(() => player.Post(path, body, key: path));
            player = await Restart(player);
            return await player.Post(path, body, key: path);
        }
    }

    [Theory]
    [InlineData("sunrise-cup", 0, 20)]
    [InlineData("silver-table", 1, 0)]
    [InlineData("lucky-coin", 0, 0)]
    public async Task An_unplayed_game_refunds_its_entry(string tournament, double token, int ticket)
    {
        var player = await GameClient.NewGuest(Server);
        Credit(player, "NoAds", 1);
        var before = await Items(player);
        // Only the lucky-coin case has neither a token nor a ticket price, so only that one is
        // entered as an ad payment.
        var entry = new { tournament_id = tournament, ad_payment = token + ticket == 0, start_option = new { token, ticket } };

        await player.Post("multipass-tournament/start", entry);
        var entered = await Items(player);
        Assert.NotEqual(before, entered);

        // Opens a second game beside the first, so two stops are needed to end both. Comparing all
        // items afterwards shows that each entry came back in the form in which it was paid.
        await player.Post("multipass-tournament/start", GemRush);
        await player.Post("multipass-tournament/stop");
        await player.Post("multipass-tournament/stop");
        Assert.Equal(before, await Items(player));

        // The refunded entry can be used again at the same price, although the clock hasn't moved.
        // For the free entry this means that the refund opened it again.
        await player.Post("multipass-tournament/start", entry);
        Assert.Equal(entered, await Items(player));
    }

    [Fact]
    public async Task The_next_free_entry_opens_after_its_time()
    {
        var player = await GameClient.NewGuest(Server);
        var free = new { tournament_id = "lucky-coin", ad_payment = true };
        await player.Post("multipass-tournament/start", free);
        // The game is finished, not abandoned, so its free entry is used up until the waiting time
        // is over.
        await player.Post("multipass-tournament/commit", new { tournament_id = "lucky-coin", score = 0 });

        Assert.Equal("free_entry_closed", await player.Refused("multipass-tournament/start", free));
        Time.Advance(TimeSpan.FromMinutes(10));
        await player.Post("multipass-tournament/start", free);
    }

    [Fact]
    public async Task Games_of_unknown_tournaments_do_not_block_other_tournaments()
    {
        var player = await GameClient.NewGuest(Server);
        await Play(player, score: 3000);
        // Two of these stops are refunded and use up the day's limit. The third leaves a counted
        // game with 0 points.
        for (var stops = 0; stops < 3; stops++)
        {
            await player.Post("multipass-tournament/start", GemRush);
            await player.Post("multipass-tournament/stop");
        }
        await player.Post("multipass-tournament/start", GemRush);
        // Renames the tournament of all stored games, including the open one, to an id that the
        // server doesn't know.
        ChangeData("update passes set tournament = 'of-tomorrow'");

        // The open game is refunded although both refunds of the day are used up.
        Assert.True((await player.Post("multipass-tournament/stop")).GetProperty("given_back").GetBoolean());
        Assert.Equal(0, (await player.Post("multipass-tournament/participation/active")).GetArrayLength());
        await Play(player, score: 3000);
        Assert.Equal(1, (await player.Post("multipass-tournament/participation/active")).GetArrayLength());

        ChangeData("update passes set tournament = 'gem-rush'");
        // With the known id back, the hidden games show up again: the first one played, the one
        // abandoned without a refund, and the one played after the renaming.
        Assert.Equal(3, (await player.Post("multipass-tournament/participation/active")).GetArrayLength());
    }

    [Fact]
    public async Task Claiming_several_prizes_returns_only_the_newly_claimed_games()
    {
        var player = await GameClient.NewGuest(Server);
        var games = new List<string>();
        for (var i = 0; i < 2; i++)
            games.Add((await Play(player, score: 3000)).GetProperty("id").GetString()!);
        Time.Advance(TimeSpan.FromMinutes(2));
        // The first prize is claimed alone, so the joint claim below contains one paid game, one
        // unpaid game and one unknown id.
        await player.Post("multipass-tournament/participation/claim", new { participation_id = games[0] });

        var claimed = await player.Post("multipass-tournament/participation/claim-slice-v2", new { participation_ids = games.Append("nobody's") });

        // The paid game and the unknown id are left out without making the request fail.
        Assert.Equal([games[1]], claimed.GetProperty("ids").EnumerateArray().Select(id => id.GetString()));
        // Claimed games leave the active list and stay in the history.
        Assert.Equal(0, (await player.Post("multipass-tournament/participation/active")).GetArrayLength());
        Assert.Equal(2, (await player.Post("multipass-tournament/participation/history")).GetArrayLength());
    }

    [Fact]
    public async Task Two_abandoned_games_a_day_are_refunded_and_further_ones_count_with_0_points()
    {
        var player = await GameClient.NewGuest(Server);
        // `free_stops_left` is read before each stop, so it must show 2 and then 1.
        for (var refundsLeft = 2; refundsLeft > 0; refundsLeft--)
        {
            Assert.Equal(refundsLeft, (await player.Post("profile/info")).GetProperty("free_stops_left").GetInt32());
            Assert.True((await Abandon()).GetProperty("given_back").GetBoolean());
        }
        Assert.Equal(500, await Gems(player));

        var counted = await Abandon();
        Assert.False(counted.GetProperty("given_back").GetBoolean());
        // The third game keeps its entry: 500 - 50 = 450.
        Assert.Equal(450, await Gems(player));
        Time.Advance(TimeSpan.FromMinutes(2));
        var game = await player.Post("multipass-tournament/participation/info", new { participation_id = counted.GetProperty("participation_id").GetString() });
        // Rows are in order of place, so a game with 0 points is expected at the end.
        Assert.Equal(player.Id, game.GetProperty("room_results").EnumerateArray().Last().GetProperty("id").GetString());

        // A new day brings new refunds.
        Time.Advance(TimeSpan.FromDays(1));
        Assert.True((await Abandon()).GetProperty("given_back").GetBoolean());

        async Task<JsonElement> Abandon()
        {
            await player.Post("multipass-tournament/start", GemRush);
            return await player.Post("multipass-tournament/stop");
        }
    }

    [Fact]
    public async Task Ten_games_a_day_that_never_opened_are_refunded_even_if_reported_late()
    {
        var player = await GameClient.NewGuest(Server);
        for (var day = 0; day < 2; day++)
        {
            for (var game = 0; game < 10; game++)
                Assert.Equal((true, 2), await GiveUp());
            // From then on it counts as an abandoned game.
            Assert.Equal([(true, 1), (true, 0), (false, 0)], [await GiveUp(), await GiveUp(), await GiveUp()]);
            Time.Advance(TimeSpan.FromDays(1));
        }

        // Starts a game twice with one key, like a client that got no response, and reports 20
        // minutes later that it never opened. The result tells whether the entry came back and how
        // many free stops are left.
        async Task<(bool, int)> GiveUp()
        {
            var key = $"{Guid.NewGuid()}";
            await player.Post("multipass-tournament/start", GemRush, key);
            await player.Post("multipass-tournament/start", GemRush, key);
            Time.Advance(TimeSpan.FromMinutes(20));
            var end = await player.Post("multipass-tournament/stop", new { unplayed = true }, key);
            return (end.GetProperty("given_back").GetBoolean(), end.GetProperty("free_stops_left").GetInt32());
        }
    }

    [Fact]
    public async Task Late_requests_for_ended_games_neither_open_nor_end_a_game()
    {
        var player = await GameClient.NewGuest(Server);
        // Stops a game whose start hasn't arrived yet. The server must remember the key, so that
        // the late start doesn't open and charge a game.
        await player.Post("multipass-tournament/stop", key: "given up");
        await player.Post("multipass-tournament/start", GemRush, key: "played");
        await player.Post("multipass-tournament/commit", new { tournament_id = "gem-rush", score = 0 }, key: "played");
        // This game stays open during the late requests, to show that they don't end it.
        await player.Post("multipass-tournament/start", GemRush, key: "open");

        foreach (var late in new[] { "given up", "played" })
        {
            Assert.Equal("pass_missing", await player.Refused("multipass-tournament/start", GemRush, late));
            // A late stop is accepted, not refused, but must change nothing.
            await player.Post("multipass-tournament/stop", key: late);
        }
        // Only the games "played" and "open" were charged: 500 - 2 * 50.
        Assert.Equal(400, await Gems(player));
        // Succeeds only if the open game survived both late stops.
        await player.Post("multipass-tournament/commit", new { tournament_id = "gem-rush", score = 0 }, key: "open");
    }

    [Fact]
    public async Task Two_devices_play_and_pay_for_a_game_each()
    {
        var player = await GameClient.NewGuest(Server);
        // The second "first" repeats a key, so it returns to the open game instead of paying for
        // another: two entries cost 100 gems.
        foreach (var device in new[] { "first", "second", "first" })
            await player.Post("multipass-tournament/start", GemRush, device);
        Assert.Equal(400, await Gems(player));

        // A third device ends neither game, whether it starts up or reports an entry that never arrived.
        Assert.False((await player.Post("profile/info")).TryGetProperty("tournament_pass", out _));
        await player.Post("multipass-tournament/stop", new { unplayed = true }, key: "third");
        // The games end in the reverse order of their starts and with different scores, so a
        // mix-up of the two devices would show.
        foreach (var (device, score) in new[] { ("second", 20), ("first", 10) })
        {
            var game = await player.Post("multipass-tournament/commit", new { tournament_id = "gem-rush", score }, device);
            Assert.Contains($"\"score\":{score}", $"{game}");
        }
        Assert.Equal("pass_missing", await player.Refused("multipass-tournament/commit", new { tournament_id = "gem-rush", score = 30 }));
    }

    [Fact]
    public async Task Refunds_and_open_games_are_limited_per_player_not_per_device()
    {
        var player = await GameClient.NewGuest(Server);
        // Stays open during the loop, so the refunds are counted while another device has a game.
        await player.Post("multipass-tournament/start", GemRush, key: "second");
        var refunds = new List<bool>();
        for (var game = 0; game < 4; game++)
        {
            await player.Post("multipass-tournament/start", GemRush, key: $"{game}");
            refunds.Add((await player.Post("multipass-tournament/stop", key: $"{game}")).GetProperty("given_back").GetBoolean());
        }
        Assert.Equal([true, true, false, false], refunds);
        // One open game and two games without a refund cost 150 gems.
        Assert.Equal(350, await Gems(player));

        // A player has at most two open games.
        for (var device = 3; device < 6; device++)
            await player.Post("multipass-tournament/start", GemRush, key: $"device {device}");
        Assert.Equal(200, await Gems(player));
        Assert.Equal("pass_missing", await player.Refused("multipass-tournament/commit", new { tournament_id = "gem-rush", score = 10 }, key: "second"));
    }

    [Fact]
    public async Task A_game_left_open_is_ended_by_another_device_and_refunded_if_it_never_opened()
    {
        var player = await GameClient.NewGuest(Server);
        for (var number = 0; number < 3; number++)
        {
            await player.Post("multipass-tournament/start", GemRush, key: $"left {number}");
            // After three hours the game counts as left open, so another device may end it.
            Time.Advance(TimeSpan.FromHours(3));
            await player.Post("multipass-tournament/start", GemRush, key: $"played {number}");
            // The device without a key now sees an open game in its profile, unlike right after a
            // start.
            Assert.Equal("gem-rush", (await player.Post("profile/info")).GetProperty("tournament_pass").GetProperty("tournament_id").GetString());
            await player.Post("multipass-tournament/stop");
            // The stop ended the game left open and not the one just started, which can still be
            // committed below.
            Assert.Equal("pass_missing", await player.Refused("multipass-tournament/commit", new { tournament_id = "gem-rush", score = 10 }, key: $"left {number}"));
            await player.Post("multipass-tournament/commit", new { tournament_id = "gem-rush", score = 0 }, key: $"played {number}");
        }
        // Six entries cost 300 gems, and the day's two refunds return 100 of them: 500 - 300 +
        // 100. The third game left open isn't refunded.
        Assert.Equal(300, await Gems(player));
        // The device returns and reports that its game never opened. The refund follows now,
        // though another device had already ended the game.
        await player.Post("multipass-tournament/stop", new { unplayed = true }, key: "left 2");
        Assert.Equal(350, await Gems(player));
    }

    // The possible scores are the highest that simulated players reached in this time, some increased by 10%. They may arrive later.
    [Theory]
    [InlineData("sunrise-cup", 6, 60_000, 26_220)]
    [InlineData("sunrise-cup", 60, 600_000, 180_000)]
    [InlineData("sunrise-cup", 180, 4_000_000, 1_500_000)]
    [InlineData("sunrise-cup", 1_000_000, 4_000_000, 1_500_000)]
    [InlineData("sunrise-cup", -1_000_000, 4_000_000, 1_500_000)]
    [InlineData("rainbow-cup", 0, 500, 0)]
    [InlineData("rainbow-cup", 9, 5_000, 1_740)]
    [InlineData("rainbow-cup", 1_000_000, 5_000, 1_900)]
    [InlineData("star-week-vortawing", 400, 50_000, 13_110)]
    [InlineData("star-week-vortawing", 1_000_000, 100_000, 13_110)]
    public async Task A_score_that_nobody_can_reach_in_the_time_is_refused(string tournament, int seconds, int impossible, int possible)
    {
        var player = await GameClient.NewGuest(Server);
        await player.Post("multipass-tournament/start", new { tournament_id = tournament, ad_payment = true });
        // A negative time stands for a clock that was set back during the game. Those cases expect
        // the same limits as a very long game.
        Time.Advance(TimeSpan.FromSeconds(seconds));

        Assert.Equal("score_impossible", await player.Refused("multipass-tournament/commit", new { tournament_id = tournament, score = impossible }));
        // The refused score leaves the game open, so a possible one can still be committed.
        await player.Post("multipass-tournament/commit", new { tournament_id = tournament, score = possible });
    }

    [Fact]
    public async Task Each_room_has_new_rivals_whose_ranking_does_not_depend_on_the_players_score()
    {
        var (good, bad) = (await MeetRivals(score: 20_000), await MeetRivals(score: 0));

        // The lists keep the rivals in order of place, so equality covers their ranking as well as
        // who they are.
        Assert.Equal(good, bad);
        // Five rooms of eight with seven rivals each give 35 different ids, so no rival was met
        // twice.
        Assert.Equal(5 * 7, good.Distinct().Count());

        async Task<List<string>> MeetRivals(uint score)
        {
            // Both runs use the same seed but their own data folder, so neither sees the other's
            // games.
            await using var server = await GameServer.StartAsync(new() { DataFolder = NewFolder(), Time = Time, Seed = 7 });
            var player = await GameClient.NewGuest(server);
            var rivals = new List<string>();
            for (var room = 0; room < 5; room++)
            {
                // Only the last room gets the tested score. The four before it are the same in
                // both runs, so the rivals of the fifth room meet the same history.
                var game = await Play(player, room == 4 ? score : 5_000);
                Time.Advance(TimeSpan.FromMinutes(2));
                game = await player.Post("multipass-tournament/participation/info", new { participation_id = game.GetProperty("id").GetString() });
                rivals.AddRange(game.GetProperty("room_results").EnumerateArray()
                    .Select(row => row.GetProperty("id").GetString()!).Where(id => id != player.Id));
            }
            return rivals;
        }
    }

    [Fact]
    public async Task Rivals_in_cash_games_get_stronger_with_the_players_recorded_winnings()
    {
        var player = await GameClient.NewGuest(Server);
        Credit(player, "Cash", 1000_00);
        // The high score in each game builds up winnings. The averages of these ten rooms don't
        // matter.
        for (var game = 0; game < 10; game++)
            await AverageOfRivals();
        player = await Restart(player);
        // The restart shows that the winnings are stored and not only held in memory.
        Assert.InRange(await AverageOfRivals(), 150_000, 900_000);

        // The database of an earlier version has no such table.
        player = await Restart(player, () => ChangeData("drop table winnings; delete from migrations where feature = 'winnings'"));
        Assert.InRange(await AverageOfRivals(), 40_000, 100_000);

        async Task<double> AverageOfRivals()
        {
            // One object serves as the body of both `start` and `commit`, so it holds the entry
            // price and the score.
            var crown = new { tournament_id = "golden-crown", start_option = new { token = 3, ticket = 0 }, score = 1_000_000 };
            await player.Post("multipass-tournament/start", crown);
            Time.Advance(TimeSpan.FromMinutes(3));
            var game = await player.Post("multipass-tournament/commit", crown);
            Time.Advance(TimeSpan.FromMinutes(2));
            game = await player.Post("multipass-tournament/participation/info", new { participation_id = game.GetProperty("id").GetString() });
            // Leaves out the player, whose 1,000,000 points would dominate the average.
            return game.GetProperty("room_results").EnumerateArray().Where(row => row.GetProperty("id").GetString() != player.Id)
                .Average(row => row.GetProperty("score").GetInt64());
        }
    }

    /// <summary>If this changes, correct the client's text, too: <c>Challenge.HowToPlayMedals</c>.</summary>
    [Fact]
    public void The_help_of_the_medal_challenges_names_the_right_numbers()
    {
        // Looks only at tournaments that cost no money, without the one of the event.
        var counted = Tournaments.All.Where(tournament => tournament != Tournaments.OfEvent && tournament.Prices.All(price => price.Cents == 0));
        Assert.All(counted, tournament =>
        {
            Assert.True(tournament.Prizes[0].Medals >= 10);
            // Last place, which equals the room size, must still bring one medal.
            Assert.Equal(1, Prize.Of(tournament.RoomSize, tournament.Prizes).Medals);
        });
        Assert.Equal(5, Tournament.MedalMultiplier(freeEntry: false));
    }

    /// <summary>
    /// Plays one gem-rush game and returns the response to its commit. The clock moves three
    /// minutes, since a score is refused if the time was too short for it. The room's results
    /// aren't ready yet, so callers that need them advance the clock again.
    /// </summary>
    async Task<JsonElement> Play(GameClient player, uint score)
    {
        await player.Post("multipass-tournament/start", GemRush);
        Time.Advance(TimeSpan.FromMinutes(3));
        return await player.Post("multipass-tournament/commit", new { tournament_id = "gem-rush", score });
    }

    /// <summary>
    /// Returns all items as JSON text, so a comparison notices a change in any of them.
    /// </summary>
    static async Task<string> Items(GameClient player) => (await player.Post("profile/info")).GetProperty("items").ToString();

    static async Task<int> Gems(GameClient player) => (await player.Post("profile/info")).GetProperty("items").GetProperty("ticket").GetInt32();

    /// <summary>
    /// `place` counts from 0, and `low_place` is the last place that a prize covers. With prizes up
    /// to places 0, 2 and 7, place 1 gets the second one. The search relies on the rewards being
    /// listed from the best place down.
    /// </summary>
    static int PrizeOf(int place, JsonElement tournament) => tournament.GetProperty("rewards").EnumerateArray()
        .First(prize => place <= prize.GetProperty("low_place").GetInt32()).GetProperty("ticket").GetInt32();
}
