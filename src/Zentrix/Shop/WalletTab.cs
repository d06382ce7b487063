using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Shop.Offers;
using Velkor.Zentrix.Shop.Withdraw;

namespace Velkor.Zentrix.Shop;

/// <summary>The menu page with the player's balance, the shop and withdrawals.</summary>
public sealed class WalletTab : Component
{
    readonly Session _session;
    readonly PackList _packs;

    /// <summary>Null if there is no shop.</summary>
    readonly Tabs? _tabs;

    public WalletTab(Session session, PlayerShop shop, SpecialOffers offers, Withdrawals withdrawals)
    {
        _session = session;
        _packs = new(session, shop, offers);
        var withdraw = new WithdrawPage(session, withdrawals);
        if (PlayerShop.IsAvailable)
        {
            _tabs = new(("Wallet.Deposit", _packs.Node), ("Wallet.Withdraw", withdraw.Node));
            _tabs.Chosen += OnChosen;
        }
        Column(BuildBalance(out var total), (_tabs?.Node ?? Stack(withdraw)).Grow())
            .Gap(Spacing.Small).Pad((Spacing.Side, 0)).Fill().Named("Wallet").Add(this);
        Node.Own(session.Wallet.Cash.Subscribe(amount => total.Text = $"${amount:N2}"));
    }

    bool IsShopOpen => _tabs is { Current: 0 };

    /// <summary>Selects the shop for the next time the page is shown.</summary>
    /// <param name="source">Where the player comes from, for analytics.</param>
    public void PrepareShop(string source)
    {
        _packs.Source = source;
        _tabs?.Open(0);
    }

    /// <summary>
    /// Reports a view of the shop to analytics. Only call this when a button has opened the page, because swipes don't count.
    /// </summary>
    public void ReportView()
    {
        if (IsShopOpen) _session.Analytics.OpenBank();
    }

    void OnChosen()
    {
        if (!IsShopOpen) return;
        _packs.Source = "wallet_tab";
        _session.Analytics.OpenBank();
    }

    static Node BuildBalance(out Label total)
    {
        total = Line("", Styles.Display);
        return Row(Item("cash-pile", 150), Column(Term("Wallet.Balance", Styles.Small), total).Grow())
            .Gap(Spacing.Medium).Pad((0, Spacing.Small));
    }
}
