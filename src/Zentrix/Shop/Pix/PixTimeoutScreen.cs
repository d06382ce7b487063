namespace Velkor.Zentrix.Shop.Pix;

/// <summary>The payment hasn't arrived yet. True: look again.</summary>
sealed class PixTimeoutScreen()
    : MessagePopup(Item("clock", 300), "PixPurchase.Timeout", MainButton("PixPurchase.Timeout.TryAgain", "restart"), TextButton("Universal.Close"));
