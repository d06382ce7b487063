/*
 * Prefills one email field from the current account, if any, and returns a new account from the
 * entered text.
 */
using Velkor.Zentrix.Shop.Details;

namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>Asks for the player's PayPal account.</summary>
sealed class PayPalAccountInfoScreen(PayPalAccount? current)
    : DetailsScreen<WithdrawAccount>("PaypalAccountInfo", [PaymentFields.Email(current?.Email ?? "")])
{
    protected override WithdrawAccount Read(string[] texts) => new PayPalAccount(texts[0]);
}
