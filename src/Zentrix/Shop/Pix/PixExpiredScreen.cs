namespace Velkor.Zentrix.Shop.Pix;

/// <summary>Tells the player that the code has expired. Returns true to create a new one.</summary>
sealed class PixExpiredScreen()
    : MessagePopup(Item("clock", 300), "PixPurchase.Expired", MainButton("PixPurchase.Expired.NewCode", "qr-code"), TextButton("Universal.NotNow"));
