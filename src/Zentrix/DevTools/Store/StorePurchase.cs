namespace Velkor.Zentrix.DevTools.Store;

/// <summary>Something that the player has paid an app store for.</summary>
/// <param name="ProductId">One of the shop's packs.</param>
/// <param name="SkuId">The store's own name for it.</param>
/// <param name="TransactionId">An idempotency key: the same for the same payment, however often the store reports it.</param>
/// <param name="Receipt">JSON text that proves the payment to the server.</param>
sealed record StorePurchase(string ProductId, string SkuId, string TransactionId, string Receipt, string CurrencyCode, decimal Price);
