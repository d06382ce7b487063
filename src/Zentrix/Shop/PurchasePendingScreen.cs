namespace Velkor.Zentrix.Shop;

/// <summary>Tells the player that the result of the payment isn't known yet.</summary>
sealed class PurchasePendingScreen() : MessagePopup(Item("clock", 300), "PurchasePending", MainButton("Universal.Understood"));
