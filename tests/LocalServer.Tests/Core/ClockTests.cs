namespace LocalServer.Tests.Core;

public class ClockTests : ServerTest
{
    static readonly object LuckyCoin = new { tournament_id = "lucky-coin", ad_payment = true, score = 0 };

    [Theory]
    [InlineData(13)]
    [InlineData(365 * 24)]
    public async Task Cooldowns_and_payments_recover_after_the_clock_was_ahead(int hours)
    {
        var player = await GameClient.NewGuest(Server);
        await player.Play();
        Time.Advance(TimeSpan.FromHours(hours));
        for (var stops = 0; stops < 2; stops++)
        {
            await player.Post("multipass-tournament/start", LuckyCoin);
            await player.Post("multipass-tournament/stop");
        }
        var room = await ClaimAll();
        var order = await player.Post("payment/pix/purchase/create",
            new { first_name = "Ann", last_name = "Lee", email = "ann@example.com", doc_number = "1", item_id = "tokens_5" });
        for (var step = 0; step < 2; step++)
        {
            Time.Advance(TimeSpan.FromSeconds(3));
            await player.Post("payment/pix/purchase/status", new { order_id = order.GetProperty("order_id").GetString() });
        }
        var cash = await player.Cash();

        Time.Advance(-TimeSpan.FromHours(hours));
        Assert.Equal(cash + 5, await player.Cash());
        Assert.Equal(2, (await player.Post("profile/info")).GetProperty("free_stops_left").GetInt32());
        await player.Post("multipass-tournament/participation/claim", new { participation_id = room });
        await ClaimAll();

        // From here on, all cooldowns apply as usual.
        Assert.Equal("free_entry_closed", await player.Refused("multipass-tournament/start", LuckyCoin));
        Assert.Equal("gift_not_open", await player.Refused("gifts/claim", new { gift_id = "daily_gift" }));
        Assert.Equal("bonus_not_open", await player.Refused("daily-bonus/claim"));

        async Task<string?> ClaimAll()
        {
            await player.Post("gifts/claim", new { gift_id = "daily_gift" });
            await player.Post("daily-bonus/claim");
            await player.Post("multipass-tournament/start", LuckyCoin);
            return (await player.Post("multipass-tournament/commit", LuckyCoin)).GetProperty("id").GetString();
        }
    }

    [Fact]
    public async Task New_rooms_have_new_rivals_even_after_the_clock_was_ahead()
    {
        var player = await GameClient.NewGuest(Server);
        Time.Advance(TimeSpan.FromDays(365));
        for (var game = 0; game < 50; game++)
            await player.Play();
        Time.Advance(-TimeSpan.FromDays(365));
        for (var game = 0; game < 5; game++)
            await player.Play();
        Assert.Equal(15 * 4L, ReadData("select count(distinct rival) from room_rivals join passes on id = pass where number > 40"));
    }
}
