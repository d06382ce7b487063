using Velkor.Zentrix.Account;

namespace Velkor.Zentrix.Shop.Details;

/// <summary>The fields that payment providers want filled in, each with its rule.</summary>
static class PaymentFields
{
    public static FormField Plain(string hint, string text = "")
    {
        var field = FormField(hint);
        field.Text = text;
        return field;
    }

    public static FormField Email(string text = "") => Ruled("Payment.Email", text, EmailAddress.IsValid, "Universal.WrongEmail");

    public static FormField Document(string text = "")
    {
        var field = Ruled("Payment.Document", text, TaxNumber.IsValid, "PixPurchase.AccountInf.Error.CPF");
        field.Input.FocusChanged += isFocused =>
        {
            if (!isFocused) field.Text = TaxNumber.Tidy(field.Text);
        };
        return field;
    }

    /// <param name="error">The term that says what is wrong.</param>
    public static FormField Ruled(string hint, string text, Func<string, bool> isRight, string error)
    {
        var field = Plain(hint, text);
        field.Rule = text => isRight(text) ? null : error;
        return field;
    }
}
