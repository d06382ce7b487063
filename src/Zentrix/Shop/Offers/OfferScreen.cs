using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Shop.Offers;

/// <summary>Shows the special offer. Returns true if the player wants to buy it.</summary>
sealed class OfferScreen : AppScreen<bool>
{
    /// <summary>Earlier presses were meant for the popup before this one, whose button was at the same place.</summary>
    const double BuyButtonDelaySeconds = 0.7;

    /// <param name="reason">Term that explains why the offer is shown, if the player hasn't asked for it.</param>
    public OfferScreen(ProductData pack, string? reason = null)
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
            Message("Offer.Message"), accept.With(new FadeIn(BuyButtonDelaySeconds)), CloseButton).Add(this);
    }

    static Node BuildItem(string item, string amount, string term) => Column(
            Item(item, 120).AlignSelf(Align.Center), Line(amount, Styles.Number.Centered()), Fit(Term(term, Styles.Small.Centered())))
        .Gap(Spacing.Tiny).Pad(Spacing.Small).On(Surfaces.Raised).Grow();
}
