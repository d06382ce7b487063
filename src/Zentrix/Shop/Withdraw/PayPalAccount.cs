/*
 * Describes a PayPal destination by its email address, which supplies both the displayed row and
 * the request body.
 */
using Velkor.Zentrix.Analytics;

namespace Velkor.Zentrix.Shop.Withdraw;

sealed record PayPalAccount(string Email) : WithdrawAccount(WithdrawMethod.PayPal)
{
    public override IReadOnlyList<(string, string)> Details => [("Payment.Email", Email)];

    public override string Path => "withdraw/create";

    public override object RequestFor(decimal amount) => new { amount, email = Email };
}
