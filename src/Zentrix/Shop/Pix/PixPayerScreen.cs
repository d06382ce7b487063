using Velkor.Zentrix.Shop.Details;

namespace Velkor.Zentrix.Shop.Pix;

/// <summary>Asks who pays. It is empty every time, and nothing of it is kept.</summary>
sealed class PixPayerScreen() : DetailsScreen<PixPayer>(
    "PixPurchase.AccountInf",
    [PaymentFields.Plain("Payment.FirstName"), PaymentFields.Plain("Payment.LastName"), PaymentFields.Document(), PaymentFields.Email()])
{
    protected override PixPayer Read(string[] texts) => new(texts[0], texts[1], TaxNumber.DigitsOf(texts[2]), texts[3]);
}
