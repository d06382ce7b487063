namespace Velkor.Zentrix.Shop;

public enum PurchaseState
{
    Available = 0,

    /// <summary>An order is open and can be paid.</summary>
    Processing = 1,

    /// <summary>Waiting for the server to confirm the payment.</summary>
    Pending = 2,
}
