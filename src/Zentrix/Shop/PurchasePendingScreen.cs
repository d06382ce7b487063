namespace Velkor.Zentrix.Shop;

/// <summary>The player may have paid, but the server can't be asked.</summary>
sealed class PurchasePendingScreen() : MessagePopup(Item("clock", 300), "PurchasePending", MainButton("Universal.Understood"));
