using Velkor.Zentrix.Shop.Details;

namespace Velkor.Zentrix.DevTools.Withdraw;

/// <summary>Asks for the email address of a PayPal account.</summary>
sealed class PayPalEmailScreen() : DetailsScreen<string>("PaypalAccountInfo", [PaymentFields.Email()])
{
    protected override string Read(string[] texts) => texts[0];
}
