/*
 * Shows an address form of eight fields, of which only the second street line is optional, and
 * returns their texts as one record.
 */
using Velkor.Zentrix.Shop.Details;

namespace Velkor.Zentrix.Shop.Withdraw.Older;

/// <summary>Asks where the player lives.</summary>
sealed class PrimaryAddressScreen : DetailsScreen<PrimaryAddress>
{
    readonly DetailField[] _fields;

    public PrimaryAddressScreen() : this(
    [
        DetailField.Required("Payment.FirstName"), DetailField.Required("Payment.LastName"), DetailField.Required("PrimaryAddress.Street"),
        DetailField.Optional("PrimaryAddress.Street2"), DetailField.Required("PrimaryAddress.Country"), DetailField.Required("PrimaryAddress.City"),
        DetailField.Required("PrimaryAddress.State"), DetailField.Required("PrimaryAddress.PostalCode"),
    ]) { }

    PrimaryAddressScreen(DetailField[] fields) : base("PrimaryAddress", fields) => _fields = fields;

    protected override PrimaryAddress Read()
    {
        string[] texts = [.. _fields.Select(field => field.Text)];
        // Passed by position, so the order of the fields in the constructor must match the
        // record's: index 3 is Street2, 7 the postal code.
        return new(texts[0], texts[1], texts[2], texts[3], texts[4], texts[5], texts[6], texts[7]);
    }
}
