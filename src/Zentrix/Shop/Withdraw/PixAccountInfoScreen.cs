/*
 * Shows a form with five bank fields, prefilled from the current account if there is one, and a
 * button that explains Pix.
 */
using Velkor.Zentrix.Shop.Details;

namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>Asks for the player's bank details for Pix.</summary>
sealed class PixAccountInfoScreen : DetailsScreen<WithdrawAccount>
{
    /// <param name="email">The account's email address, filled in the first time.</param>
    public PixAccountInfoScreen(PixAccount? current, string email) : this(
    [
        PaymentFields.Plain("Payment.FirstName", current?.FirstName ?? ""), PaymentFields.Plain("Payment.LastName", current?.LastName ?? ""),
        PaymentFields.Document(current?.Document ?? ""), PaymentFields.Plain("Payment.PixKey", current?.PixKey ?? ""),
        PaymentFields.Email(current?.Email ?? email),
    ], TextButton("WhatIsPix.Open")) { }

    /// <summary>
    /// Takes the button as a parameter so that it can be both passed to the base class and given
    /// its click handler.
    /// </summary>
    PixAccountInfoScreen(FormField[] fields, Button whatIsPix) : base("PixAccountInfo", fields, whatIsPix) =>
        whatIsPix.Clicked += () => Open(new WhatIsPixScreen());

    /// <summary>
    /// The texts follow the order of the fields in the public constructor.
    /// </summary>
    protected override WithdrawAccount Read(string[] texts) => new PixAccount(texts[0], texts[1], texts[2], texts[3], texts[4]);
}
