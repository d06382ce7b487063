namespace Velkor.Zentrix.Shop;

/// <summary>Nothing was paid.</summary>
sealed class PurchaseFailedScreen() : MessagePopup(Illustration("error"), "PurchaseFailed", MainButton("Universal.Understood"));
