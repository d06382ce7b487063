namespace Velkor.Zentrix.Shop.Withdraw;

enum PayoutResult
{
    Sent,

    /// <summary>The server has refused, and the player has seen the reason.</summary>
    Refused,

    /// <summary>It is unknown whether the payout was made.</summary>
    NoResponse,
}
