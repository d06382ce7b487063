namespace Velkor.Zentrix.Shop.Pix;

/// <summary>Nobody paid with the code in time. True: make a new one.</summary>
sealed class PixExpiredScreen()
    : MessagePopup(Item("clock", 300), "PixPurchase.Expired", MainButton("PixPurchase.Expired.NewCode", "qr-code"), TextButton("Universal.NotNow"));
