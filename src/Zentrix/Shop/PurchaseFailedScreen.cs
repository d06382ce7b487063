namespace Velkor.Zentrix.Shop;

/// <summary>Nothing was paid.</summary>
sealed class PurchaseFailedScreen() : NoticePopup("error", "PurchaseFailed", MainButton("Universal.Understood"));
