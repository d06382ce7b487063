/*
 * Shows the active offer above the other packs, which stand in rows of two. Update discards and
 * rebuilds all cards when the active offer or the number of products changes. A press goes through
 * Buy to the shop, together with the current Source.
 */
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Shop.Offers;

namespace Velkor.Zentrix.Shop;

/// <summary>The packs in the shop, starting with the special offer.</summary>
sealed class PackList : Component
{
    readonly PlayerShop _shop;
    readonly SpecialOffers _offers;
    readonly Node _cards = Column().Gap(Spacing.Medium).Pad(new(Spacing.Side, Spacing.Medium, Spacing.Side, Spacing.Large));

    public PackList(Session session, PlayerShop shop, SpecialOffers offers)
    {
        (_shop, _offers) = (shop, offers);
        var terms = Term("Bank.Terms", Styles.Small.Centered());
        terms.LinkClicked += _ => App.Device.OpenUrl(session.Pages.TermsUrl);
        // As wide as the screen, so that shadows aren't clipped.
        Stack(Scroll(Column(_cards, terms, Space(Spacing.Large))).Fill((-Spacing.Side, 0))).Named("Bank").Add(this);
        Node.Own(offers.Active.Subscribe(_ => Update()));
        Node.Own(shop.Products.ObserveCountChanged().Subscribe(_ => Update()));
    }

    /// <summary>Where the player found the shop, for analytics.</summary>
    public string Source { get; set; } = "wallet_tab";

    void Update()
    {
        // Iterates over a copy, because destroying a card may change the list of children.
        foreach (var card in _cards.Children.ToList()) card.Destroy();
        if (_offers.Active.Value is { } offer) Guard.Run(() => new OfferCard(offer, () => Buy(offer)).Node.SetParent(_cards));
        // Packs marked as offers stay out of the rows even when no offer is active.
        var packs = _shop.Products.Where(pack => !pack.IsOffer).Select(pack => Guard.Try(() => new PackCard(pack, () => Buy(pack)).Node.Grow()));
        // The query is lazy, so the cards are built here. Nulls are dropped before pairing and
        // leave no gap: five cards give rows of 2, 2 and 1.
        foreach (var pair in packs.OfType<Node>().Chunk(2)) Row(pair).Gap(Spacing.Medium).SetParent(_cards);
    }

    /// <summary>
    /// Source is read at the press, so a new value also applies to cards that already exist.
    /// </summary>
    void Buy(ProductData pack) => _ = _shop.BuyAsync(pack, Source);
}
