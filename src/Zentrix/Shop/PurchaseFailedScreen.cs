namespace Velkor.Zentrix.Shop;

/// <summary>Tells the player that nothing was paid.</summary>
sealed class PurchaseFailedScreen() : NoticePopup("error", "PurchaseFailed", MainButton("Universal.Understood"));
