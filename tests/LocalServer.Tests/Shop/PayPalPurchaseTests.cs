using System.Text.Json;

namespace LocalServer.Tests.Shop;

public class PayPalPurchaseTests : ServerTest
{
    const string ReturnUrl = "http://127.0.0.1:4321/secret/";

    [Fact]
    public async Task A_paid_order_is_credited_once_despite_lost_responses_retries_and_restarts()
    {
        var player = await GameClient.NewGuest(Server);
        Server.Faults.Next("paypal/purchase-shop-item", Fault.LoseResponse);
        await Assert.ThrowsAsync<HttpRequestException>(() => player.Post("paypal/purchase-shop-item", new { item_id = "special_offer_1" }, key: "1"));
        var order = await player.Post("paypal/purchase-shop-item", new { item_id = "special_offer_1" }, key: "1");
        var (id, page) = (order.GetProperty("order_id").GetString(), order.GetProperty("checkout_url").GetString() + "&lang=pt&return_url=" + ReturnUrl);

        Assert.Contains("$5.00", await player.Page(page));
        var pages = await Task.WhenAll(player.Press("pay", page), player.Press("pay", page), player.Press("pay", page));
        Assert.All([.. pages, await player.Press("cancel", page)], html =>
        {
            Assert.Contains("Paid!", html);
            Assert.Contains($"<img src=\"{ReturnUrl}paypal-success?token={id}&amp;PayerID={player.Id}\"", html);
        });
        // The payment is credited even if the game never validates the order, for example because the device was lost.
        Assert.Equal(3m + 5m + 5m, await player.Cash());

        player = await Restart(player);
        Server.Faults.Next("paypal/validate-order", Fault.LoseResponse);
        await Assert.ThrowsAsync<HttpRequestException>(() => Validate(player, id));
        player = await Restart(player);
        foreach (var response in await Task.WhenAll(Enumerable.Range(0, 10).Select(_ => Validate(player, id))))
        {
            Assert.True(response.GetProperty("validated").GetBoolean());
            Assert.Equal(5m, response.GetProperty("balance").GetProperty("withdrawable_hard_balance").GetDecimal());
            Assert.Equal(3m + 5m, response.GetProperty("balance").GetProperty("non_withdrawable_hard_balance").GetDecimal());
            Assert.Equal(500 + 1500, response.GetProperty("balance").GetProperty("soft_balance").GetInt32());
        }

        var info = await player.Post("profile/info");
        Assert.True(info.GetProperty("is_payer").GetBoolean());
        Assert.Equal(5m + 5m, info.GetProperty("payment_sum").GetDecimal());
    }

    [Fact]
    public async Task An_order_that_was_validated_or_canceled_unpaid_can_never_be_paid()
    {
        var player = await GameClient.NewGuest(Server);
        var (validated, canceled) = (await Order(player, "tokens_5"), await Order(player, "tokens_5"));
        await Validate(player, validated.Id);
        Assert.Contains($"<img src=\"{ReturnUrl}paypal-cancel?token={canceled.Id}\"", await player.Press("cancel", canceled.Page));

        foreach (var order in new[] { validated, canceled })
        {
            Assert.Contains("This order is closed", await player.Press("pay", order.Page));
            Assert.False((await Validate(player, order.Id)).GetProperty("validated").GetBoolean());
        }
        Assert.False((await player.Post("profile/info")).GetProperty("is_payer").GetBoolean());
        Assert.Equal(3m, await player.Cash());
    }

    [Fact]
    public async Task A_one_time_pack_that_was_ordered_twice_is_paid_only_once()
    {
        var player = await GameClient.NewGuest(Server);
        var (first, second) = (await Order(player, "tokens_2"), await Order(player, "tokens_2"));

        await Task.WhenAll(player.Press("pay", first.Page), player.Press("pay", second.Page));
        var responses = await Task.WhenAll(Validate(player, first.Id), Validate(player, second.Id));

        Assert.Single(responses, response => response.GetProperty("validated").GetBoolean());
        Assert.Equal(3m + 2m, await player.Cash());
        Assert.Equal("pack_sold_out", await player.Refused("paypal/purchase-shop-item", new { item_id = "tokens_2" }));
        Assert.DoesNotContain("tokens_2", (await player.Post("shop/list")).EnumerateArray().Select(pack => pack.GetProperty("id").GetString()));
    }

    [Fact]
    public async Task An_order_of_another_player_cannot_be_validated()
    {
        var (ann, ben) = (await GameClient.NewGuest(Server), await GameClient.NewGuest(Server));
        var order = await Order(ann, "tokens_5");
        await ann.Press("pay", order.Page);

        Assert.Equal("order_unknown", await ben.Refused("paypal/validate-order", new { order_id = order.Id }));
    }

    [Theory]
    [InlineData("http://[::1]:81/", true)]
    [InlineData("https://example.com/", false)]
    [InlineData("http://127.0.0.1@example.com/", false)]
    [InlineData("http://127.0.0.1.example.com/", false)]
    [InlineData("javascript:alert(1)//127.0.0.1/", false)]
    [InlineData("//127.0.0.1/", false)]
    public async Task The_order_page_notifies_only_local_return_URLs_and_only_of_finished_orders(string address, bool isNotified)
    {
        var player = await GameClient.NewGuest(Server);
        var order = await player.Post("paypal/purchase-shop-item", new { item_id = "tokens_5" });
        var page = $"{order.GetProperty("checkout_url").GetString()}&return_url={Uri.EscapeDataString(address)}";

        Assert.DoesNotContain("<img", await player.Page(page));
        Assert.DoesNotContain("<img", await player.Press("pay", page.Replace("order_id=", "order_id=0")));
        Assert.Equal(isNotified, (await player.Press("pay", page)).Contains("<img"));
    }

    static async Task<(string Id, string Page)> Order(GameClient player, string pack)
    {
        var order = await player.Post("paypal/purchase-shop-item", new { item_id = pack });
        return (order.GetProperty("order_id").GetString()!, $"{order.GetProperty("checkout_url").GetString()}&return_url={ReturnUrl}");
    }

    static Task<JsonElement> Validate(GameClient player, string? order) => player.Post("paypal/validate-order", new { order_id = order });
}
