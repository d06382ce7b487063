using System.Text.Json;

namespace LocalServer.Tests.Rewards;

public class LevelTests : ServerTest
{
    protected override GameServerOptions ConfigureOptions(GameServerOptions defaults) => defaults with { LevelsUnlockTournaments = true };

    [Fact]
    public async Task Games_complete_levels_which_open_tournaments_and_pay_once()
    {
        var player = await GameClient.NewGuest(Server);
        var duel = new { tournament_id = "duel", start_option = new { token = 0.5, ticket = 0 } };
        Assert.Equal((0, 20), ReadProgress((await player.Play()).GetProperty("trophy_road")));
        Assert.Equal("level_low", await player.Refused("multipass-tournament/start", duel));
        Assert.Equal("level_incomplete", await player.Refused("trophy-road/claim/v2"));

        Assert.Equal((1, 0), ReadProgress((await player.Play()).GetProperty("trophy_road")));
        player = await Restart(player);
        await player.Post("multipass-tournament/start", duel);
        var levels = (await player.Post("trophy-road/info")).GetProperty("levels");
        var won = levels[0].GetProperty("rewards")[0].GetProperty("amount").GetInt32();
        var balance = (await player.Post("trophy-road/claim/v2")).GetProperty("balance");

        Assert.Equal(500 + won, balance.GetProperty("soft_balance").GetInt32());
        Assert.Equal("level_incomplete", await player.Refused("trophy-road/claim/v2"));
        Assert.Equal(1, (await player.Post("trophy-road/info")).GetProperty("claimed_level").GetInt32());
    }

    [Fact]
    public async Task An_avatar_can_be_used_only_by_the_player_who_won_it()
    {
        var (ann, ben) = (await GameClient.NewGuest(Server), await GameClient.NewGuest(Server));
        for (var game = 0; game < 8; game++)
            await ann.Play();
        for (var level = 0; level < 3; level++)
            await ann.Post("trophy-road/claim/v2");

        var avatars = (await ann.Post("profile/info")).GetProperty("items").GetProperty("avatars");
        var avatar = new { avatar_image = avatars.EnumerateArray().Single().GetString() };
        await ann.Post("profile/change-avatar", avatar);
        Assert.Equal("avatar_unknown", await ben.Refused("profile/change-avatar", avatar));
    }

    public static (int Level, int Experience) ReadProgress(JsonElement progress) =>
        (progress.GetProperty("current_level").GetInt32(), progress.GetProperty("current_level_experience").GetInt32());
}
