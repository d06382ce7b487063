using System.Text.Json;

namespace LocalServer.Tests.Competitions;

public class TournamentTests : ServerTest
{
    static readonly object GemRush = new { tournament_id = "gem-rush", start_option = new { token = 0, ticket = 50 } };

    [Fact]
    public async Task A_game_costs_once_and_wins_once_although_every_reply_is_lost_and_the_server_restarts()
    {
        var player = await GameClient.NewGuest(Server);

        await PostTwice("multipass-tournament/start", GemRush);
        Assert.Equal(450, await Gems(player));
        var pass = (await player.Post("profile/info")).GetProperty("tournament_pass");
        Assert.Equal("gem-rush", pass.GetProperty("tournament_id").GetString());

        var game = await PostTwice("multipass-tournament/commit", new { tournament_id = "gem-rush", score = 3000 });
        Assert.Equal("pass_missing", await player.Refused("multipass-tournament/commit", new { tournament_id = "gem-rush", score = 9000 }));

        Time.Pass(TimeSpan.FromMinutes(2));
        var participation = new { participation_id = game.GetProperty("id").GetString() };
        game = await player.Post("multipass-tournament/participation/info", participation);
        Assert.True(game.GetProperty("reward").GetProperty("is_rewarded").GetBoolean());
        var rows = game.GetProperty("room_results").EnumerateArray().Select(row => row.GetProperty("id").GetString()).ToList();
        Assert.Equal(8, rows.Count);

        var won = PrizeOf(rows.IndexOf(player.Id), await player.Post("multipass-tournament/info", GemRush));
        await PostTwice("multipass-tournament/participation/claim", participation);
        Assert.Equal("prize_not_open", await player.Refused("multipass-tournament/participation/claim", participation));
        Assert.Equal(450 + won, await Gems(player));

        async Task<JsonElement> PostTwice(string path, object body)
        {
            Server.Faults.Next(path, Fault.LoseReply);
            await Assert.ThrowsAsync<HttpRequestException>(() => player.Post(path, body, key: path));
            player = await Restart(player);
            return await player.Post(path, body, key: path);
        }
    }

    [Theory]
    [InlineData("sunrise-cup", 0, 20)]
    [InlineData("silver-table", 1, 0)]
    [InlineData("lucky-coin", 0, 0)]
    public async Task A_game_that_is_not_played_gives_back_what_it_cost(string tournament, double token, int ticket)
    {
        var player = await GameClient.NewGuest(Server);
        Give(player, "NoAds", 1);
        var before = await Items(player);
        var entry = new { tournament_id = tournament, ad_payment = token + ticket == 0, start_option = new { token, ticket } };

        await player.Post("multipass-tournament/start", entry);
        await player.Post("multipass-tournament/start", entry);
        var entered = await Items(player);
        Assert.NotEqual(before, entered);

        await player.Post("multipass-tournament/start", GemRush);
        await player.Post("multipass-tournament/stop");
        await player.Post("multipass-tournament/stop");
        Assert.Equal(before, await Items(player));

        await player.Post("multipass-tournament/start", entry);
        Assert.Equal(entered, await Items(player));
    }

    [Fact]
    public async Task The_next_free_entry_opens_after_its_time()
    {
        var player = await GameClient.NewGuest(Server);
        var free = new { tournament_id = "lucky-coin", ad_payment = true };
        await player.Post("multipass-tournament/start", free);
        await player.Post("multipass-tournament/commit", new { tournament_id = "lucky-coin", score = 0 });

        Assert.Equal("free_entry_closed", await player.Refused("multipass-tournament/start", free));
        Time.Pass(TimeSpan.FromMinutes(10));
        await player.Post("multipass-tournament/start", free);
    }

    [Fact]
    public async Task Claiming_many_names_only_what_it_claimed()
    {
        var player = await GameClient.NewGuest(Server);
        var games = new List<string>();
        for (var i = 0; i < 2; i++)
        {
            await player.Post("multipass-tournament/start", GemRush);
            var game = await player.Post("multipass-tournament/commit", new { tournament_id = "gem-rush", score = 3000 });
            games.Add(game.GetProperty("id").GetString()!);
        }
        Time.Pass(TimeSpan.FromMinutes(2));
        await player.Post("multipass-tournament/participation/claim", new { participation_id = games[0] });

        var claimed = await player.Post("multipass-tournament/participation/claim-slice-v2", new { participation_ids = games.Append("nobody's") });

        Assert.Equal([games[1]], claimed.GetProperty("ids").EnumerateArray().Select(id => id.GetString()));
        Assert.Equal(0, (await player.Post("multipass-tournament/participation/active")).GetArrayLength());
        Assert.Equal(2, (await player.Post("multipass-tournament/participation/history")).GetArrayLength());
    }

    static async Task<string> Items(GameClient player) => (await player.Post("profile/info")).GetProperty("items").ToString();

    static async Task<int> Gems(GameClient player) => (await player.Post("profile/info")).GetProperty("items").GetProperty("ticket").GetInt32();

    static int PrizeOf(int place, JsonElement tournament) => tournament.GetProperty("rewards").EnumerateArray()
        .First(prize => place <= prize.GetProperty("low_place").GetInt32()).GetProperty("ticket").GetInt32();
}
