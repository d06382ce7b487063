/*
 * Stacks picture, deposit, bonus and buy button into a card; a press only runs the action it was
 * given. BuyButton and BonusOf are shared with OfferCard, and OfferScreen uses the button too, so
 * a change to them shows in several places.
 */
using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Shop;

sealed class PackCard : Component
{
    public PackCard(ProductData pack, Action buy)
    {
        var cash = Line(Amounts.Money(pack.Deposit), Styles.Title.Centered());
        var bonus = Line(BonusOf(pack), Styles.Small.Centered().In(Palette.TealLight));
        var buyButton = BuyButton(pack);
        buyButton.Clicked += buy;
        Column(Item(PackArt.Of(pack), 190).AlignSelf(Align.Center), cash, bonus, buyButton, BuildTag(pack)).Gap(Spacing.Tiny).Pad((Spacing.Medium, Spacing.Medium))
            .On(pack.IsHit ? Surfaces.OwnRow with { Radius = CornerRadius.Card } : Surfaces.Card).Named(pack.Id).Add(this);
    }

    /// <summary>
    /// Comes without a click handler, so each caller has to attach its own.
    /// </summary>
    public static Button BuyButton(ProductData pack)
    {
        var label = Fit(Term("Bank.BuyButton", Styles.Button.In(Palette.OnGold).Centered(), pack.PriceText));
        return MakeButton(Row(label.Grow()).Pad(new(Spacing.Medium, 0, Spacing.Medium, 12)).Height(116).On(Surfaces.Gold).Named("Buy"));
    }

    /// <summary>
    /// Bonuses of zero are dropped before joining, so a single bonus has no stray separator, and a
    /// pack without any gives an empty text.
    /// </summary>
    public static string BonusOf(ProductData pack) => string.Join("  ", new[]
    {
        pack.BonusCash > 0 ? $"+{Amounts.Money(pack.BonusCash)}" : "",
        pack.BonusGems > 0 ? $"+{Amounts.Gems(pack.BonusGems)}" : "",
    }.Where(text => text != ""));

    /// <summary>
    /// A pack has one tag at most: a hit that can be bought only once shows just the popular tag.
    /// </summary>
    static Node? BuildTag(ProductData pack) =>
        pack.IsHit ? Tag("Bank.Popular", Surfaces.Coral)
        : pack.IsOnlyOnce ? Tag("Bank.OnlyOnce", Surfaces.Teal)
        : null;

    static Node Tag(string term, PanelStyle surface) => Row(Fit(Term(term, Styles.Small.In(Palette.White).Centered())))
        .Pad((Spacing.Medium, Spacing.Tiny)).FitWidth().FitHeight().On(surface.Rounded.Flat)
        .Over(Anchor.Top, y: 20);
}
