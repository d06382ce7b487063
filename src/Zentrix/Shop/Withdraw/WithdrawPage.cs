/*
 * Shows the withdrawable and bonus amounts with the minimum, and either the withdraw button or a
 * card that asks for an email address. The constructor builds the layout once; Show then fills in
 * the texts and switches between the two states. Changes to either amount or to the email
 * confirmation run Show again. The withdrawal itself is left to Withdrawals.
 */
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>Shows the withdrawable amount and starts a withdrawal. Requires a confirmed email address.</summary>
sealed class WithdrawPage : Component
{
    readonly Session _session;
    readonly Withdrawals _withdrawals;
    readonly Label _bonus = Line("", Styles.Strong);
    readonly Label _available = Line("", Styles.Strong);
    readonly Label _minimum = Paragraph("", Styles.Body.Centered().In(Palette.Soft));
    readonly Button _withdraw = MainButton("Wallet.WithdrawButton", "wallet");
    readonly Node _saveProfile;

    public WithdrawPage(Session session, Withdrawals withdrawals)
    {
        (_session, _withdrawals) = (session, withdrawals);
        // The task is discarded, so the click returns without waiting for the withdrawal to end.
        _withdraw.Clicked += () => _ = withdrawals.StartAsync();
        var addEmail = MainButton("Wallet.SaveProfile", "mail").OnClick(withdrawals.ConfirmEmailAsync);
        _saveProfile = Card(Message("Wallet.SaveProfileMessage"), addEmail);
        Column(
                Card(AmountRow.Build("Wallet.Withdrawable", _available, Palette.GoldLight), AmountRow.Build("Wallet.Bonus", _bonus), _minimum, _withdraw),
                _saveProfile, FeesButton(session))
            .Gap(Spacing.Large).Pad((0, Spacing.Medium)).Fill().Named("Withdraw").Add(this);

        Node.Own(session.Wallet.Withdrawable.Subscribe(_ => Show()));
        Node.Own(session.Wallet.Bonus.Subscribe(_ => Show()));
        Node.Own(session.Player.IsEmailConfirmed.Subscribe(_ => Show()));
    }

    /// <summary>Opens PayPal's page about its fees.</summary>
    public static Button FeesButton(Session session)
    {
        var fees = TextButton("Wallet.Fees");
        fees.Clicked += () => App.Device.OpenUrl(session.Pages.PayPalFeesUrl);
        return fees;
    }

    /// <summary>
    /// Reads all values afresh, so it doesn't matter which subscription called it.
    /// </summary>
    void Show()
    {
        var (wallet, hasEmail) = (_session.Wallet, _session.Player.IsEmailConfirmed.Value);
        _available.Text = Amounts.Money(wallet.Withdrawable.Value);
        _bonus.Text = Amounts.Money(wallet.Bonus.Value);
        _minimum.SetTerm("Withdraw.MinAmount", Amounts.Money(_withdrawals.MinAmount));
        (_saveProfile.Active, _withdraw.Node.Active) = (!hasEmail, hasEmail);
        // The minimum itself is enough: with a minimum of 20, the button works at 20 but not at
        // 19.99.
        _withdraw.Interactable = (decimal)wallet.Withdrawable.Value >= _withdrawals.MinAmount;
    }
}
