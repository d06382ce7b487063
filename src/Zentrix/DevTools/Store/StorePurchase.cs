namespace Velkor.Zentrix.DevTools.Store;

/// <summary>A paid purchase from an app store.</summary>
/// <param name="ProductId">ID of the pack in the shop.</param>
/// <param name="SkuId">ID of the pack in the app store.</param>
/// <param name="TransactionId">Identifies the payment. Serves as an idempotency key, because the store may report a payment several
/// times.</param>
/// <param name="Receipt">JSON that proves the payment to the server.</param>
sealed record StorePurchase(string ProductId, string SkuId, string TransactionId, string Receipt, string CurrencyCode, decimal Price);
