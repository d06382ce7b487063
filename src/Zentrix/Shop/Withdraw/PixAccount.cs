/*
 * Holds the bank details of a Pix destination and supplies them as rows to display and as a
 * request body.
 */
using Velkor.Zentrix.Analytics;
using Velkor.Zentrix.Shop.Details;

namespace Velkor.Zentrix.Shop.Withdraw;

/// <param name="FirstName">As registered at the bank.</param>
/// <param name="PixKey">Identifies the account at the bank.</param>
sealed record PixAccount(string FirstName, string LastName, string Document, string PixKey, string Email) : WithdrawAccount(WithdrawMethod.Pix)
{
    public override IReadOnlyList<(string, string)> Details =>
    [
        ("Payment.FirstName", FirstName), ("Payment.LastName", LastName), ("Payment.Document", Document),
        ("Payment.PixKey", PixKey), ("Payment.Email", Email),
    ];

    public override string Path => "payment/pix/payout/create";

    /// <summary>
    /// These property names are part of the request, so don't restyle them. The document goes
    /// through DigitsOf only here; Details shows it as stored.
    /// </summary>
    public override object RequestFor(decimal amount) => new
    {
        first_name = FirstName,
        last_name = LastName,
        email = Email,
        doc_number = TaxNumber.DigitsOf(Document),
        pix_key = PixKey,
        sum = amount,
    };
}
