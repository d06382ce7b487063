using Velkor.Zentrix.Shop.Offers;

namespace Velkor.Zentrix.Menu;

/// <summary>The button of the special offer, beside the challenges. Hidden if there is no offer.</summary>
sealed class OfferButton : Component
{
    public OfferButton(SpecialOffers offers)
    {
        var price = Line("", Styles.Number);
        var card = MakeButton(Row(Item("chest-open", 120), Column(Term("Offer.Title", Styles.Strong), price).Gap(Spacing.Tiny))
            .Gap(Spacing.Medium).Pad((Spacing.Medium, 0)).Height(ChallengeCard.Height).On(Surfaces.Card).Named("Offer"));
        card.Clicked += () => _ = offers.ShowAsync(isRequested: true);
        card.Node.Add(this);
        Node.Own(offers.Active.Subscribe(pack =>
        {
            price.Text = pack?.PriceText ?? "";
            Node.Active = pack is not null;
        }));
    }
}
