namespace Velkor.Zentrix.Shop.Withdraw;

enum WithdrawResult
{
    Sent,

    /// <summary>The server has refused, and the player has seen the reason.</summary>
    Refused,

    /// <summary>It is unknown whether the withdrawal was made.</summary>
    NoResponse,
}
