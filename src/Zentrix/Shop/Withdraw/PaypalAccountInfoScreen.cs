using Velkor.Zentrix.Shop.Details;

namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>Asks for the player's PayPal account.</summary>
sealed class PaypalAccountInfoScreen(PaypalAccount? known)
    : DetailsScreen<PayoutAccount>("PaypalAccountInfo", [PaymentFields.Email(known?.Email ?? "")])
{
    protected override PayoutAccount Read(string[] texts) => new PaypalAccount(texts[0]);
}
