using System.Text.Json;

namespace LocalServer.Tests.Rewards;

public class GiftTests : ServerTest
{
    [Fact]
    public async Task Daily_bonuses_repeat_after_seven_days()
    {
        var player = await GameClient.NewGuest(Server);
        var week = await State();
        for (var day = 0; day < 7; day++)
        {
            Assert.Equal(day, (await State()).GetProperty("current_day_index").GetInt32());
            var nextClaim = (await player.Post("daily-bonus/claim")).GetProperty("next_claim_date").GetInt64();
            Assert.Equal("bonus_not_open", await player.Refused("daily-bonus/claim"));
            Time.Advance(DateTimeOffset.FromUnixTimeSeconds(nextClaim) - Time.GetUtcNow());
        }

        Assert.Equal(week.GetProperty("rewards").ToString(), (await State()).GetProperty("rewards").ToString());
        // 20 % and 40 % of the first level, then 50 % that complete it and continue in the second.
        Assert.Equal((1, 5), LevelTests.ReadProgress(await player.Post("trophy-road/info")));
        var balance = (await player.Post("withdraw/amount")).GetProperty("balance");
        Assert.Equal(3.7m, balance.GetProperty("base").GetProperty("token").GetDecimal());
        Assert.Equal(0, balance.GetProperty("withdrawable").GetProperty("token").GetDecimal());

        Task<JsonElement> State() => player.Post("daily-bonus/get-state", new { abgroup = "default" });
    }

    [Fact]
    public async Task Each_gift_comes_back_after_its_cooldown()
    {
        var player = await GameClient.NewGuest(Server);
        foreach (var gift in (await player.Post("gifts/list")).EnumerateArray())
        {
            var claim = new { gift_id = gift.GetProperty("id").GetString() };
            var config = gift.GetProperty("config");
            Assert.True(config.GetProperty("next_claim_date").GetInt64() <= Time.GetUtcNow().ToUnixTimeSeconds());

            await player.Post("gifts/claim", claim);
            Assert.Equal("gift_not_open", await player.Refused("gifts/claim", claim));
            Time.Advance(TimeSpan.FromSeconds(config.GetProperty("cooldown_in_seconds").GetDouble()));
            await player.Post("gifts/claim", claim);
        }
        var balance = (await player.Post("profile/info")).GetProperty("items").GetProperty("ticket").GetInt32();
        Assert.Equal(500 + 2 * 40 + 2 * 25, balance);
    }

    [Fact]
    public async Task The_quest_pays_once_for_the_first_three_games()
    {
        var player = await GameClient.NewGuest(Server);
        for (var game = 0; game < 3; game++)
        {
            Assert.Equal("quest_not_done", await player.Refused("daily-quest/claim"));
            await player.Play();
        }
        Assert.Equal("quest_not_claimed", await player.Refused("daily-quest/complete"));
        await player.Post("daily-quest/claim");
        Assert.Equal("quest_claimed", await player.Refused("daily-quest/claim"));
        await player.Post("daily-quest/complete");

        var state = await player.Post("daily-quest/get-state", new { abgroup = "default" });
        Assert.True(state.GetProperty("is_claimed").GetBoolean() && state.GetProperty("is_completed").GetBoolean());
        Assert.Equal(3 + state.GetProperty("reward").GetProperty("amount").GetDecimal(), await player.Cash());
    }
}
