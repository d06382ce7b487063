namespace Velkor.Zentrix.Shop;

/// <summary>What came of a purchase.</summary>
enum PurchaseResult
{
    /// <summary>The player went back, or knows already.</summary>
    Left,

    Paid,
    Declined,

    /// <summary>The pack is sold only once, and the player has it.</summary>
    SoldOut,

    /// <summary>Nobody knows yet whether it was paid.</summary>
    Pending,
}
