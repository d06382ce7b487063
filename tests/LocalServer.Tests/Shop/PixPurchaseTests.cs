using System.Text.Json;

namespace LocalServer.Tests.Shop;

public class PixPurchaseTests : ServerTest
{
    [Fact]
    public async Task A_payment_starts_after_its_code_was_shown_and_is_credited_without_polling()
    {
        var player = await GameClient.NewGuest(Server);
        var order = await Order(player, "tokens_10");
        Assert.Equal("new", State(await Status(player, order)));
        Time.Advance(TimeSpan.FromSeconds(2));
        Assert.Equal("new", State(await Status(player, order)));
        Time.Advance(TimeSpan.FromSeconds(1));

        // If the response is lost, the player hasn't seen the code.
        Server.Faults.Next("payment/pix/purchase/status", Fault.LoseResponse);
        await Assert.ThrowsAsync<HttpRequestException>(() => Status(player, order, key: "1"));
        var shown = await Status(player, order, key: "1");
        Assert.Equal("awaiting customer action", State(shown));
        Assert.NotEqual("", shown.GetProperty("qr_code_data").GetString());
        Time.Advance(TimeSpan.FromMinutes(5));
        Assert.Equal(3m, await player.Cash());

        Assert.Equal("awaiting customer action", State(await Status(player, order)));
        Time.Advance(TimeSpan.FromSeconds(1));
        Assert.Equal("awaiting customer action", State(await Status(player, order)));
        Assert.Equal(3m, await player.Cash());
        player = await Restart(player);
        Time.Advance(TimeSpan.FromSeconds(1));
        Assert.Equal(3m + 10m + 1m, await player.Cash());
        Assert.Equal("success", State(await Status(player, order)));
        Assert.Equal(3m + 10m + 1m, await player.Cash());
    }

    [Fact]
    public async Task Repeating_an_earlier_status_request_does_not_start_the_payment()
    {
        var player = await GameClient.NewGuest(Server);
        var order = await Order(player, "tokens_10");
        Assert.Equal("new", State(await Status(player, order, key: "1")));
        Time.Advance(TimeSpan.FromSeconds(3));
        await Status(player, order, key: "2");

        Assert.Equal("new", State(await Status(player, order, key: "1")));
        Time.Advance(TimeSpan.FromMinutes(1));
        Assert.Equal(3m, await player.Cash());
    }

    [Fact]
    public async Task A_code_for_a_pack_that_was_sold_meanwhile_is_declined()
    {
        var player = await GameClient.NewGuest(Server);
        var (first, second) = (await Order(player, "tokens_2"), await Order(player, "tokens_2"));
        Time.Advance(TimeSpan.FromSeconds(3));
        foreach (var order in new[] { first, second, first })
            Assert.Equal("awaiting customer action", State(await Status(player, order)));

        Assert.Equal("decline", State(await Status(player, second)));
        Time.Advance(TimeSpan.FromSeconds(2));
        Assert.Equal(3m + 2m, await player.Cash());
    }

    static async Task<string?> Order(GameClient player, string pack)
    {
        var request = new { first_name = "Ann", last_name = "Lee", email = "ann@example.com", doc_number = "12345678909", item_id = pack };
        return (await player.Post("payment/pix/purchase/create", request)).GetProperty("order_id").GetString();
    }

    static Task<JsonElement> Status(GameClient player, string? order, string? key = null) =>
        player.Post("payment/pix/purchase/status", new { order_id = order }, key);

    static string? State(JsonElement status) => status.GetProperty("status").GetString();
}
