namespace LocalServer.Tests.Shop;

public class StorePurchaseTests : ServerTest
{
    bool _isForDevelopers = true;

    protected override GameServerOptions ConfigureOptions(GameServerOptions defaults) => defaults with { IsForDevelopers = _isForDevelopers };

    [Theory]
    [InlineData("google-play-purchase")]
    [InlineData("app-store-purchase")]
    [InlineData("debug-purchase")]
    public async Task A_store_transaction_is_credited_once_even_after_its_buyer_was_deleted(string path)
    {
        var player = await GameClient.NewGuest(Server);
        var storeItem = (await player.Post("shop/list")).EnumerateArray().First(pack => pack.GetProperty("id").GetString() == "tokens_5");
        var purchase = new
        {
            transaction_id = "1",
            sku_id = storeItem.GetProperty("iap").GetProperty("google_play_product_id").GetString(),
            purchase_token = "proof",
            recipe = "proof",
        };
        await Task.WhenAll(Enumerable.Range(0, 5).Select(_ => player.Post($"shop/iap/{path}", purchase)));
        Assert.Equal(3m + 5m, await player.Cash());

        await player.Post("profile/remove");
        var other = await GameClient.NewGuest(Server);
        await other.Post($"shop/iap/{path}", purchase);
        Assert.Equal(3m, await other.Cash());
    }

    [Fact]
    public async Task A_one_time_pack_can_be_bought_only_once_across_all_stores()
    {
        var player = await GameClient.NewGuest(Server);
        await player.Post("shop/iap/google-play-purchase", Purchase(1));
        await player.Post("shop/iap/google-play-purchase", Purchase(1));
        foreach (var store in new[] { "google-play", "app-store", "debug" })
            Assert.Equal("pack_sold_out", await player.Refused($"shop/iap/{store}-purchase", Purchase(2)));
        Assert.Equal(3m + 2m, await player.Cash());

        static object Purchase(int number) =>
            new { transaction_id = $"{number}", sku_id = "game.zentrix.tokens_2", purchase_token = "proof", recipe = "proof" };
    }

    [Fact]
    public async Task Only_developers_buy_without_paying()
    {
        _isForDevelopers = false;
        var player = await Restart(await GameClient.NewGuest(Server));
        Assert.Equal("purchase_unproven", await player.Refused("shop/iap/debug-purchase", new { transaction_id = "1", sku_id = "game.zentrix.tokens_50" }));
        Assert.Contains($"Refused shop/iap/debug-purchase to {player.Id}: purchase_unproven, The store doesn't confirm this purchase.", Log);
    }
}
