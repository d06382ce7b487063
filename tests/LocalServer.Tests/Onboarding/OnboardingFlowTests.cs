using System.Text.Json;
using LocalServer.Tests.Rewards;

namespace LocalServer.Tests.Onboarding;

public class OnboardingFlowTests : ServerTest
{
    bool _hasOnboarding = true;

    protected override GameServerOptions ConfigureOptions(GameServerOptions defaults) => defaults with { GuestsBeginWithOnboarding = _hasOnboarding };

    [Fact]
    public async Task A_new_guest_goes_from_the_tutorial_game_to_the_end_of_the_onboarding()
    {
        var player = await GameClient.NewGuest(Server);
        Assert.Equal("created", await Status());
        Assert.Equal("game_missing", await player.Refused("onboarding/tutorial-game/result"));

        var progress = await player.Post("onboarding/tutorial-game/commit", new { score = 4200 });
        Assert.Equal((0, 20), LevelTests.ReadProgress(progress));
        await SetStep(3);
        Assert.Equal("committed", await Status());

        await SetStep(4);
        await SetStep(0);
        player = await Restart(player);
        Assert.Equal("completed", await Status());
        Assert.Equal(1, (await player.Post("profile/info")).GetProperty("games_count").GetInt32());

        async Task<string?> Status() => (await player.Post("profile/info")).GetProperty("onboarding_status").GetString();
        Task SetStep(int step) => player.Post("profile/set-property", new { key = "ONBOARDING_STEP_SAVE", value = $"{step}" });
    }

    [Fact]
    public async Task Players_from_before_the_onboarding_existed_have_completed_it()
    {
        _hasOnboarding = false;
        await Restart(new(Server));
        var player = await GameClient.NewGuest(Server);
        _hasOnboarding = true;
        player = await Restart(player);

        var info = await player.Post("profile/info");
        Assert.Equal("completed", info.GetProperty("onboarding_status").GetString());
        Assert.Equal("1", info.GetProperty("custom_properties").GetProperty("WELCOME_SCREEN_SAVE").GetString());
    }

    // The rivals' scores are random. The average of 72 rivals leaves these ranges less than once in ten billion runs.
    [Theory]
    [InlineData("tutorial-game", "blocks", 0, 10_000, 25_000)]
    [InlineData("tutorial-game", "blocks", 141_670, 70_000, 130_000)]
    [InlineData("tutorial-game", "match3", 2_400, 300, 1_100)]
    [InlineData("fake-game", "blocks", 30_000, 15_000, 32_000)]
    public async Task An_onboarding_game_pays_the_prize_it_shows_and_has_rivals_of_similar_skill(
        string path, string game, uint score, int lowest, int highest)
    {
        var rivals = new List<long>();
        for (var guest = 0; guest < 8; guest++)
        {
            var player = await GameClient.NewGuest(Server);
            await player.Post("profile/set-property", new { key = "ONBOARDING_GAME_ID", value = $"\"{game}\"" });
            await player.Post($"onboarding/{path}/commit", new { score });
            var balance = (await player.Post($"onboarding/{path}/commit", new { score = score + 10 })).GetProperty("balance");

            var rows = (await player.Post($"onboarding/{path}/result")).GetProperty("players").EnumerateArray().ToList();
            var scores = rows.Select(row => row.GetProperty("score").GetInt64()).ToList();
            Assert.Equal(scores.OrderDescending(), scores);
            Assert.All(rows, row => Assert.NotEqual((0, 0), WonBy(row)));
            var own = rows.Single(row => row.GetProperty("id").GetString() == player.Id);
            Assert.Equal(9, rows.Where(row => !row.Equals(own)).Select(row => row.GetProperty("avatar_image").GetString()).Distinct().Count());
            Assert.Equal((500 + WonBy(own).Gems, 3 + WonBy(own).Cash),
                (balance.GetProperty("soft_balance").GetInt32(), balance.GetProperty("non_withdrawable_hard_balance").GetDecimal()));
            Assert.True(scores.Remove(score));
            rivals.AddRange(scores);
        }
        Assert.InRange(rivals.Average(), lowest, highest);

        static (int Gems, decimal Cash) WonBy(JsonElement row) =>
            (row.GetProperty("reward").GetProperty("tickets").GetInt32(), row.GetProperty("reward").GetProperty("tokens").GetDecimal());
    }
}
