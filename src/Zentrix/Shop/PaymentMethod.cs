namespace Velkor.Zentrix.Shop;

public enum PaymentMethod
{
    None = 0,

    /// <summary>The device's app store.</summary>
    Iap = 1,

    PayPal = 2,
    Pix = 3,
}
