using Velkor.Zentrix.Shop;

namespace Velkor.Zentrix.DevTools.Store;

/// <summary>The device's app store. It keeps each paid purchase until the game confirms that the player has received it.</summary>
interface IAppStore
{
    /// <summary>Paid purchases that the game hasn't confirmed, including those from earlier runs of the program.</summary>
    IReadOnlyList<StorePurchase> Pending { get; }

    /// <summary>Asks the player to pay. Returns null if they don't.</summary>
    Task<StorePurchase?> BuyAsync(ProductData pack);

    void Confirm(StorePurchase purchase);
}
