using Velkor.Zentrix.Events;

namespace Velkor.Zentrix.Shop.Offers;

/// <summary>The icon of the special offer, among the events. Hidden if there is no offer.</summary>
public sealed class OfferIcon : Component
{
    public OfferIcon(SpecialOffers offers)
    {
        var icon = new EventIcon(Item("chest-open"), Fit(Term("Offer.Title", Styles.Strong)), () => offers.Active.Value?.PriceText ?? "", () => _ = offers.ShowAsync(isRequested: true));
        icon.Node.Add(this);
        Node.Own(offers.Active.Subscribe(pack =>
        {
            Node.Active = pack is not null;
            icon.Update();
        }));
    }
}
