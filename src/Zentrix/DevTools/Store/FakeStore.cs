/*
 * Imitates a store by keeping unconfirmed purchases as a list in key-value storage. BuyAsync makes
 * up a transaction with a receipt in the platform's format and adds it to the list, and Confirm
 * removes it.
 */
using Velkor.Engine.Platform;
using Velkor.Zentrix.Shop;
using Velkor.Zentrix.Storage;

namespace Velkor.Zentrix.DevTools.Store;

/// <summary>A fake app store: every purchase succeeds without payment.</summary>
sealed class FakeStore(IKeyValueStorage storage) : IAppStore
{
    const string PendingKey = "FAKE_STORE_PENDING";

    public IReadOnlyList<StorePurchase> Pending => storage.Load<StorePurchase[]>(PendingKey, []);

    public Task<StorePurchase?> BuyAsync(ProductData pack)
    {
        var isAndroid = App.Device.Kind == DeviceKind.Android;
        var sku = (isAndroid ? pack.Iap.GooglePlayProductId : pack.Iap.AppStoreProductId) ?? "";
        var transaction = $"{Guid.NewGuid():N}";
        var receipt = isAndroid ? GooglePlayReceipt(transaction) : AppStoreReceipt(transaction);
        var purchase = new StorePurchase(pack.Id, sku, transaction, receipt, "USD", pack.Price);
        // Saved before it is returned, so the purchase stays pending if its delivery fails.
        storage.Save(PendingKey, Pending.Append(purchase));
        return Task.FromResult<StorePurchase?>(purchase);
    }

    /// <summary>
    /// Compares transaction IDs, so confirming a purchase twice does no harm to the others.
    /// </summary>
    public void Confirm(StorePurchase purchase) =>
        storage.Save(PendingKey, Pending.Where(pending => pending.TransactionId != purchase.TransactionId));

    static string AppStoreReceipt(string transaction) => JsonConverter.SerializeToJson(new { Payload = transaction });

    /// <summary>
    /// JSON inside JSON strings: Payload contains json, which contains purchaseToken.
    /// StorePurchases.SendAsync unwraps them in that order.
    /// </summary>
    static string GooglePlayReceipt(string transaction)
    {
        var json = JsonConverter.SerializeToJson(new { purchaseToken = transaction });
        return JsonConverter.SerializeToJson(new { Payload = JsonConverter.SerializeToJson(new { json }) });
    }
}
