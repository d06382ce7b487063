using Velkor.Zentrix.Shop.Details;

namespace Velkor.Zentrix.Shop.Pix;

/// <summary>Asks who pays. It is empty every time, and nothing of it is kept.</summary>
sealed class PixPayerScreen : DetailsScreen<PixPayer>
{
    readonly DetailField[] _fields;

    public PixPayerScreen()
        : this([DetailField.Required("Payment.FirstName"), DetailField.Required("Payment.LastName"), DetailField.Document(), DetailField.Email()]) { }

    PixPayerScreen(DetailField[] fields) : base("PixPurchase.AccountInf", fields) => _fields = fields;

    protected override PixPayer Read() => new(_fields[0].Text, _fields[1].Text, TaxNumber.DigitsOf(_fields[2].Text), _fields[3].Text);
}
