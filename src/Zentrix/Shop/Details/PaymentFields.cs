/*
 * Builds fields in layers: Plain makes one with a starting text, Validated adds a rule to it, and
 * Email and Document choose the check and the error term.
 */
using Velkor.Zentrix.Account;

namespace Velkor.Zentrix.Shop.Details;

/// <summary>Form fields for payment details, each with its validation.</summary>
static class PaymentFields
{
    public static FormField Plain(string hint, string text = "")
    {
        var field = FormField(hint);
        field.Text = text;
        return field;
    }

    public static FormField Email(string text = "") => Validated("Payment.Email", text, EmailAddress.IsValid, "Universal.WrongEmail");

    public static FormField Document(string text = "")
    {
        var field = Validated("Payment.Document", text, TaxNumber.IsValid, "PixPurchase.AccountInf.Error.CPF");
        // Formats only when the field loses focus, so the text doesn't shift during typing:
        // 12345678901 becomes 123.456.789-01, and an incomplete number stays as it is.
        field.Input.FocusChanged += isFocused =>
        {
            if (!isFocused) field.Text = TaxNumber.Format(field.Text);
        };
        return field;
    }

    /// <param name="error">Term of the message for invalid input.</param>
    public static FormField Validated(string hint, string text, Func<string, bool> isValid, string error)
    {
        var field = Plain(hint, text);
        // The rule returns the error's term, or null for a valid text.
        field.Rule = text => isValid(text) ? null : error;
        return field;
    }
}
