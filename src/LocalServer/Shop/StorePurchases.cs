using LocalServer.Core;

namespace LocalServer.Shop;

/// <summary>
/// Purchases that were paid in an app store. The store reports each one until the game confirms it, so only the first report is credited.
/// </summary>
static class StorePurchases
{
    public static void AddTo(Api api)
    {
        api.Post("shop/iap/google-play-purchase", call => Credit(call, "google-play", call.Text("purchase_token", maxLength: int.MaxValue)));
        api.Post("shop/iap/app-store-purchase", call => Credit(call, "app-store", call.Text("recipe", maxLength: int.MaxValue)));
        api.Post("shop/iap/debug-purchase", call => Credit(call, "debug", call.Options.IsForDevelopers ? "none needed" : ""));
    }

    static void Credit(Call call, string store, string proof)
    {
        var (pack, transaction) = (Packs.OfStore(call.Text("sku_id")), call.Text("transaction_id"));
        if (proof == "" || transaction == "")
            throw new Refusal("purchase_unproven", "The store doesn't confirm this purchase.");
        var order = $"{store} {transaction}";
        if (Orders.TryAdd(call, order, store, pack, OrderState.Paid))
            Orders.Credit(call, order, pack, at: call.Now);
    }
}
