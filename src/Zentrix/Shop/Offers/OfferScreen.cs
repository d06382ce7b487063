using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Shop.Offers;

/// <summary>Shows the special offer. Returns true if the player wants to buy it.</summary>
sealed class OfferScreen : AppScreen<bool>
{
    /// <summary>
    /// Delays the buy button of an offer that opens by itself: earlier presses were meant for the popup before it, whose button was at the
    /// same place.
    /// </summary>
    const double BuyButtonDelaySeconds = 0.7;

    /// <param name="reason">Term that explains why the offer is shown.</param>
    /// <param name="isRequested">Whether the player has pressed the offer's button in the menu.</param>
    public OfferScreen(ProductData pack, string? reason = null, bool isRequested = false)
    {
        var accept = PackCard.BuyButton(pack).Height(Spacing.Button);
        accept.Clicked += () => Close(true);
        CloseButton = TextButton("Universal.NotNow");
        Popup(
            reason is null ? null : Term(reason, Styles.Strong.Centered().In(Palette.CoralLight)),
            Item(PackArt.Of(pack), 420).AlignSelf(Align.Center), Term("Offer.Title", Styles.Title.Centered()),
            Row(
                    BuildItem("cash", Amounts.Money(pack.Deposit), "Offer.Cash"),
                    pack.BonusCash > 0 ? BuildItem("cash-few", $"+{Amounts.Money(pack.BonusCash)}", "Purchase.BonusCash") : null,
                    pack.BonusGems > 0 ? BuildItem("gems-pile", $"+{pack.BonusGems:N0}", "Purchase.BonusGems") : null)
                .Gap(Spacing.Small),
            Message("Offer.Message"), accept.With(new FadeIn(isRequested ? 0 : BuyButtonDelaySeconds)), CloseButton).Add(this);
    }

    static Node BuildItem(string item, string amount, string term) => Column(
            Item(item, 120).AlignSelf(Align.Center), Line(amount, Styles.Number.Centered()), Fit(Term(term, Styles.Small.Centered())))
        .Gap(Spacing.Tiny).Pad(Spacing.Small).On(Surfaces.Raised).Grow();
}
