/*
 * Lays the offer out as a row, with the picture beside the title, bonus and buy button. Price and
 * bonus come from PackCard's helpers, so they read as on the other cards; the purchase is left to
 * the given action.
 */
namespace Velkor.Zentrix.Shop;

/// <summary>The card of the special offer, in the list of packs.</summary>
sealed class OfferCard : Component
{
    public OfferCard(ProductData pack, Action buy)
    {
        var buyButton = PackCard.BuyButton(pack);
        buyButton.Clicked += buy;
        Row(Item(PackArt.Of(pack), 280),
                Column(Fit(Term("Offer.Title", Styles.Heading)), Line(PackCard.BonusOf(pack), Styles.Number.In(Palette.TealLight)), buyButton)
                    .Gap(Spacing.Small).Grow())
            .Gap(Spacing.Medium).Pad((Spacing.Medium, Spacing.Medium)).On(Surfaces.OwnRow with { Radius = CornerRadius.Card }).Named(pack.Id).Add(this);
    }
}
