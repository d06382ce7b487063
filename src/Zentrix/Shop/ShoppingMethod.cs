namespace Velkor.Zentrix.Shop;

/// <summary>A way to pay for a pack.</summary>
public enum ShoppingMethod
{
    NONE = 0,

    /// <summary>The device's app store.</summary>
    IAP = 1,

    PAYPAL = 2,
    PIX = 3,
}
