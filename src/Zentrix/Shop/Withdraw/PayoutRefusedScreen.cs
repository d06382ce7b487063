/*
 * Turns the server's refusal code into the end of a text key: amount_low shows
 * PayoutRefused.AmountLow, and a code not listed shows PayoutRefused.Other.
 */
namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>Tells the player why a payout was refused.</summary>
sealed class PayoutRefusedScreen(string reason)
    : NoticePopup("error", "PayoutRefused.Title", $"PayoutRefused.{reason}", [MainButton("Universal.Understood")])
{
    public static PayoutRefusedScreen For(string code) => new(code switch
    {
        "email_missing" => "Email",
        "amount_low" => "AmountLow",
        "balance_low" => "BalanceLow",
        "details_missing" or "email_wrong" => "Details",
        _ => "Other",
    });
}
