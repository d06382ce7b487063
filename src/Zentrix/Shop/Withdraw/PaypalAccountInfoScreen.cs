/*
 * Starts the email field with the current account's address, or empty without one, and wraps the
 * input in a new account.
 */
using Velkor.Zentrix.Shop.Details;

namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>Asks for the player's PayPal account.</summary>
sealed class PaypalAccountInfoScreen(PaypalAccount? current)
    : DetailsScreen<PayoutAccount>("PaypalAccountInfo", [PaymentFields.Email(current?.Email ?? "")])
{
    protected override PayoutAccount Read(string[] texts) => new PaypalAccount(texts[0]);
}
