namespace Velkor.Zentrix.Shop.Withdraw;

enum PayoutResult
{
    Sent,

    /// <summary>The server refused, and the player has been told why.</summary>
    Refused,

    /// <summary>It is unknown whether the payout was made.</summary>
    NoAnswer,
}
