namespace Velkor.Zentrix.Shop.Withdraw;

enum PayoutResult
{
    Sent,

    /// <summary>The server said no, and the player knows why.</summary>
    Refused,

    /// <summary>Nobody knows whether it was sent.</summary>
    NoAnswer,
}
