/*
 * Shows a form with a single email field, checked by whether MailAddress can parse it, and returns
 * its text.
 */
using System.Net.Mail;
using Velkor.Zentrix.Shop.Details;

namespace Velkor.Zentrix.Shop.Withdraw.Older;

/// <summary>Asks for nothing but the address of a PayPal account.</summary>
sealed class PayPalEmailScreen : DetailsScreen<string>
{
    readonly DetailField _email;

    public PayPalEmailScreen() : this(new("Payment.Email", "Universal.WrongEmail", text => MailAddress.TryCreate(text, out _))) { }

    /// <summary>
    /// Keeps the field that the base class also gets, for Read.
    /// </summary>
    PayPalEmailScreen(DetailField email) : base("PaypalAccountInfo", [email]) => _email = email;

    protected override string Read() => _email.Text;
}
