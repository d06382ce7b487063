/*
 * Picks the popup's text from the server's refusal code: details_missing and email_wrong both show
 * WithdrawRefused.Details, and a code not listed shows WithdrawRefused.Other.
 */
namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>Tells the player why a withdrawal was refused.</summary>
sealed class WithdrawRefusedScreen(string reason)
    : NoticePopup("error", "WithdrawRefused.Title", $"WithdrawRefused.{reason}", [MainButton("Universal.Understood")])
{
    public static WithdrawRefusedScreen For(string code) => new(code switch
    {
        "email_missing" => "Email",
        "amount_low" => "AmountLow",
        "balance_low" => "BalanceLow",
        "details_missing" or "email_wrong" => "Details",
        _ => "Other",
    });
}
