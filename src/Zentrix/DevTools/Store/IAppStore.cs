using Velkor.Zentrix.Shop;

namespace Velkor.Zentrix.DevTools.Store;

/// <summary>The app store of the device. It keeps what was paid for until the game confirms that the player has it.</summary>
interface IAppStore
{
    /// <summary>Paid for but not confirmed, from earlier runs of the program too.</summary>
    IReadOnlyList<StorePurchase> Pending { get; }

    /// <summary>Lets the player pay. Returns null if they don't.</summary>
    Task<StorePurchase?> BuyAsync(ProductData pack);

    void Confirm(StorePurchase purchase);
}
