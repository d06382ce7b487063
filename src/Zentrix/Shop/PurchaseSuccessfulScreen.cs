/*
 * Builds a popup with the pack's art, the cash and gems it contains and a button to continue, and
 * plays a coin sound on start.
 */
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Shop;

/// <summary>Confirms a purchase.</summary>
sealed class PurchaseSuccessfulScreen : AppScreen
{
    /// <summary>Shows no amounts if the pack is no longer sold.</summary>
    public PurchaseSuccessfulScreen(ProductData pack)
    {
        CloseButton = MainButton("Universal.Continue");
        // Deposit and bonus appear as one amount: 10 plus 2 is shown as 12.
        var cash = pack.Deposit + pack.BonusCash;
        ItemPopup(PackArt.Of(pack), "PurchaseSuccessful.Title",
            cash > 0 ? Line($"+{Amounts.Money(cash)}", Styles.Display.Centered().In(Palette.GoldLight)) : null,
            pack.BonusGems > 0 ? Line($"+{Amounts.Gems(pack.BonusGems)}", Styles.Title.Centered()) : null,
            Message("PurchaseSuccessful.Message"), CloseButton).Add(this);
    }

    protected override void OnStart() => App.Sounds.PlayOnce(Clips.CoinsShower);
}
