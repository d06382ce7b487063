namespace Velkor.Zentrix.Shop.Pix;

/// <summary>Tells the player that the payment hasn't arrived yet. Returns true to check again.</summary>
sealed class PixTimeoutScreen()
    : MessagePopup(Item("clock", 300), "PixPurchase.Timeout", MainButton("PixPurchase.Timeout.TryAgain", "restart"), TextButton("Universal.Close"));
