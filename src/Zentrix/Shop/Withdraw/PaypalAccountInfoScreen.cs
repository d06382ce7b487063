using Velkor.Zentrix.Shop.Details;

namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>Asks for the player's PayPal account.</summary>
sealed class PaypalAccountInfoScreen : DetailsScreen<PayoutAccount>
{
    readonly DetailField _email;

    public PaypalAccountInfoScreen(PaypalAccount? known) : this(DetailField.Email(known?.Email ?? "")) { }

    PaypalAccountInfoScreen(DetailField email) : base("PaypalAccountInfo", [email]) => _email = email;

    protected override PayoutAccount Read() => new PaypalAccount(_email.Text);
}
