using Velkor.Zentrix.Shop.Details;

namespace Velkor.Zentrix.Shop.Pix;

/// <summary>Asks for the payer's details, which are never stored. After a refusal, the form keeps them.</summary>
sealed class PixPayerScreen : DetailsScreen<PixPayer>
{
    public PixPayerScreen() : this(new("", "", "", "")) { }

    /// <param name="code">The server's error code.</param>
    public PixPayerScreen(PixPayer refused, string code) : this(refused)
    {
        var isEmail = code == "email_wrong";
        var field = Node.FindAll<FormField>().First(field => !isEmail || field.Hint == "Payment.Email");
        field.Error = isEmail ? "Universal.WrongEmail" : "WithdrawRefused.Details";
    }

    PixPayerScreen(PixPayer payer) : base("PixPurchase.AccountInf",
    [
        PaymentFields.Plain("Payment.FirstName", payer.FirstName), PaymentFields.Plain("Payment.LastName", payer.LastName),
        PaymentFields.Document(payer.Document), PaymentFields.Email(payer.Email),
    ]) { }

    protected override PixPayer Read(string[] texts) => new(texts[0], texts[1], TaxNumber.DigitsOf(texts[2]), texts[3]);
}
