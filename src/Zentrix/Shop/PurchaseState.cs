namespace Velkor.Zentrix.Shop;

/// <summary>How far the purchase is that the player is making.</summary>
public enum PurchaseState
{
    Available = 0,

    /// <summary>There is an order, and the player can pay for it.</summary>
    Processing = 1,

    /// <summary>The player may have paid, and the server hasn't said so yet.</summary>
    Pending = 2,
}
