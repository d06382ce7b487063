using Velkor.Zentrix.Shop.Details;

namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>Asks for what a bank needs to pay the player.</summary>
sealed class PixAccountInfoScreen : DetailsScreen<PayoutAccount>
{
    readonly DetailField[] _fields;

    /// <param name="known">What the player has written before.</param>
    /// <param name="email">The account's address, for the first time.</param>
    public PixAccountInfoScreen(PixAccount? known, string email) : this(
    [
        DetailField.Required("Payment.FirstName", known?.FirstName ?? ""), DetailField.Required("Payment.LastName", known?.LastName ?? ""),
        DetailField.Document(known?.Document ?? ""), DetailField.Required("Payment.PixKey", known?.PixKey ?? ""),
        DetailField.Email(known?.Email ?? email),
    ], TextButton("WhatIsPix.Open")) { }

    PixAccountInfoScreen(DetailField[] fields, Button whatIsPix) : base("PixAccountInfo", fields, whatIsPix)
    {
        _fields = fields;
        whatIsPix.Clicked += () => Open(new WhatIsPixScreen());
    }

    protected override PayoutAccount Read() =>
        new PixAccount(_fields[0].Text, _fields[1].Text, _fields[2].Text, _fields[3].Text, _fields[4].Text);
}
