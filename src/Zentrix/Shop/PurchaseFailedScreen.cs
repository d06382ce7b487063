namespace Velkor.Zentrix.Shop;

/// <summary>Tells the player that the purchase has failed and nothing was paid.</summary>
sealed class PurchaseFailedScreen() : NoticePopup("error", "PurchaseFailed", MainButton("Universal.Understood"));
