/*
 * Takes a payment through the store and delivers it to the server. BuyAsync first delivers what
 * the store still reports as pending, and then asks for the new payment. DeliverAsync sends the
 * receipt with SendAsync and confirms the purchase afterwards. Both drive the state of the shop's
 * shared recorder: Processing during payment, Pending during delivery, and Available after a
 * delivery or a declined payment.
 */
using Newtonsoft.Json.Linq;
using Velkor.Engine.Platform;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Shop;

namespace Velkor.Zentrix.DevTools.Store;

/// <summary>
/// Purchases through the device's app store. The store charges the player before the server knows about it, so the store reports each
/// purchase again until the game has confirmed it.
/// </summary>
sealed class StorePurchases(Session session, PlayerShop shop, IAppStore store) : BaseDisposable
{
    const string Type = "in_app";

    PurchaseRecorder Recorder => shop.Recorder;

    public async Task BuyAsync(ProductData pack, string source)
    {
        // Earlier payments go first. If one can't be delivered, no new payment starts, and
        // DeliverAsync has already told the player.
        foreach (var earlier in store.Pending)
            if (!await DeliverAsync(earlier)) return;
        if (Recorder.State.Value != PurchaseState.Available)
        {
            Log.Error($"Try to start new purchase with {pack.Id} when previous is not finished! " +
                $"Current transaction state is {Recorder.State.Value}, but must be {PurchaseState.Available}");
            return;
        }

        (Recorder.State.Value, Recorder.Source.Value) = (PurchaseState.Processing, source);
        Recorder.ReportStart(Type, pack, source: null, pack.Iap.AppStoreProductId);
        // Null means that the player didn't pay, so the recorder is released below and the failure
        // is shown.
        if (await WhileAlive(store.BuyAsync(pack)) is { } purchase)
        {
            if (await DeliverAsync(purchase)) session.Open(new PurchaseSuccessfulScreen(pack));
            return;
        }
        Recorder.State.Value = PurchaseState.Available;
        Recorder.RecordDeclined(Type, "", pack, skuId: pack.Iap.AppStoreProductId);
        session.Open(new PurchaseFailedScreen());
    }

    /// <summary>
    /// Sends the receipt to the server. Returns false if the server can't be reached; the store will report the purchase again.
    /// </summary>
    async Task<bool> DeliverAsync(StorePurchase purchase)
    {
        // Remains Pending if the delivery fails. BuyAsync can then pass its state check only after
        // delivering the purchase in its loop.
        Recorder.State.Value = PurchaseState.Pending;
        using var waiting = session.ShowWaiting();
        if (!await session.WithRetryPromptAsync(() => SendAsync(purchase)))
        {
            session.Open(new PurchasePendingScreen());
            return false;
        }
        // Must follow the server's acceptance, since the store stops reporting a confirmed
        // purchase. If the program ends before this, the same transaction ID is sent again.
        store.Confirm(purchase);
        Recorder.State.Value = PurchaseState.Available;
        Recorder.RecordPaid(Type, purchase.TransactionId, Recorder.Find(purchase.ProductId), balance: null, purchase.SkuId);
        return true;
    }

    Task SendAsync(StorePurchase purchase)
    {
        // The price is sent in hundredths, so 4.99 becomes 499; the cast drops any smaller
        // fraction.
        var request = new JObject
        {
            ["transaction_id"] = purchase.TransactionId,
            ["sku_id"] = purchase.SkuId,
            ["currency_code"] = purchase.CurrencyCode,
            ["localized_price"] = (uint)(purchase.Price * 100),
        };
        if (App.Device.IsDevelopmentEditor) return session.Server.RequestAsync("shop/iap/debug-purchase", request);
        var payload = (string?)JObject.Parse(purchase.Receipt)["Payload"];
        if (App.Device.Kind != DeviceKind.Android)
        {
            request["recipe"] = payload;
            return session.Server.RequestAsync("shop/iap/app-store-purchase", request);
        }
        request["purchase_token"] = JObject.Parse((string)JObject.Parse(payload!)["json"]!)["purchaseToken"];
        return session.Server.RequestAsync("shop/iap/google-play-purchase", request);
    }
}
