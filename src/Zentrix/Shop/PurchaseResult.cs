namespace Velkor.Zentrix.Shop;

enum PurchaseResult
{
    /// <summary>The player canceled, or already knows the result.</summary>
    Canceled,

    Paid,
    Declined,

    /// <summary>The pack is sold only once, and the player already has it.</summary>
    SoldOut,

    /// <summary>The server hasn't confirmed the payment yet.</summary>
    Pending,
}
