/*
 * Lays out a pack's amounts with one button per payment method and answers with the method
 * pressed. PlayerShop passes the methods without None or duplicates, and the buttons keep their
 * order. PlayerShop reads the answer None as no purchase.
 */
using Velkor.Engine.Layout;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Shop;

/// <summary>Shows a pack's price, its content and the resulting balance, and asks for the payment method.</summary>
sealed class PurchaseMethodScreen : AppScreen<PaymentMethod>
{
    readonly Session _session;

    public PurchaseMethodScreen(Session session, ProductData pack, IReadOnlyList<PaymentMethod> methods)
    {
        _session = session;
        CloseButton = TextButton("Universal.NotNow");
        // Read once, so the rows don't follow later wallet changes. With a balance of 10, a
        // deposit of 5 and a bonus of 2, the new balance shows 17.
        var balance = (decimal)session.Wallet.Cash.Value;
        Popup([
            Item(PackArt.Of(pack), 260).AlignSelf(Align.Center),
            Fit(Term("Purchase.Title", Styles.Title.Centered(), Amounts.Money(pack.Deposit))),
            Column(
                    AmountRow.Build("Purchase.Price", pack.PriceText),
                    pack.BonusCash > 0 ? BonusCashRow(pack) : null,
                    pack.BonusGems > 0 ? AmountRow.Build("Purchase.BonusGems", Amounts.Gems(pack.BonusGems)) : null,
                    AmountRow.Build("Purchase.Balance", Amounts.Money(balance)),
                    pack.Deposit > 0
                        ? AmountRow.Build("Purchase.NewBalance", Amounts.Money(balance + pack.Deposit + pack.BonusCash), Palette.GoldLight)
                        : null)
                .Gap(Spacing.Small).Pad(Spacing.Medium).On(Surfaces.Well),
            .. methods.Select(NewButton), CloseButton]).Add(this);
    }

    /// <summary>
    /// Only Pix has its own look. Other values get the PayPal button, but a click still answers
    /// with the value passed in.
    /// </summary>
    Node NewButton(PaymentMethod method)
    {
        var button = method == PaymentMethod.Pix ? SideButton("Purchase.Pix", "qr-code") : MainButton("Purchase.Paypal", "wallet");
        button.Clicked += () => Close(method);
        return button;
    }

    Node BonusCashRow(ProductData pack)
    {
        var info = IconButton("info", 56);
        // Opens the explanation without closing this popup, so the player can still choose a
        // method.
        info.Clicked += () => _session.Open(new BonusCashScreen());
        return AmountRow.Build("Purchase.BonusCash", Amounts.Money(pack.BonusCash), info: info);
    }
}
