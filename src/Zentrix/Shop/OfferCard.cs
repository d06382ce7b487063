namespace Velkor.Zentrix.Shop;

/// <summary>The special offer among the packs.</summary>
sealed class OfferCard : Component
{
    public OfferCard(ProductData pack, Action buy)
    {
        var key = PackCard.BuyButton(pack);
        key.Clicked += buy;
        Row(Item(PackArt.Of(pack), 280),
                Column(Fit(Term("Offer.Title", Styles.Heading)), Line(PackCard.BonusOf(pack), Styles.Number.In(Palette.TealLight)), key)
                    .Gap(Spacing.Small).Grow())
            .Gap(Spacing.Medium).Pad((Spacing.Medium, Spacing.Medium)).On(Surfaces.OwnRow with { Radius = CornerRadius.Card }).Named(pack.Id).Add(this);
    }
}
