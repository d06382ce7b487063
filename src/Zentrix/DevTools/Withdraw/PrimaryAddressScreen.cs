using Velkor.Zentrix.Shop.Details;

namespace Velkor.Zentrix.DevTools.Withdraw;

/// <summary>Asks for the player's home address.</summary>
sealed class PrimaryAddressScreen() : DetailsScreen<PrimaryAddress>("PrimaryAddress", [.. Hints.Select(hint => PaymentFields.Plain(hint))])
{
    const string SecondLine = "PrimaryAddress.Street2";

    static readonly string[] Hints =
    [
        "Payment.FirstName", "Payment.LastName", "PrimaryAddress.Street", SecondLine, "PrimaryAddress.Country", "PrimaryAddress.City",
        "PrimaryAddress.State", "PrimaryAddress.PostalCode",
    ];

    protected override bool CanBeEmpty(FormField field) => field.Hint == SecondLine;

    protected override PrimaryAddress Read(string[] texts) =>
        new(texts[0], texts[1], texts[2], texts[3], texts[4], texts[5], texts[6], texts[7]);
}
