namespace LocalServer.Money;

/// <summary>What a player can own; money is counted in cents.</summary>
enum Purse
{
    /// <summary>Tokens that may be paid out.</summary>
    Cash,

    /// <summary>Tokens that are only for playing.</summary>
    Bonus,

    Gems,

    /// <summary>Each lets the player into one free game without advertisements.</summary>
    NoAds,
}
