namespace LocalServer.Money;

/// <summary>What a player can own; cash is counted in cents.</summary>
enum Currency
{
    /// <summary>Cash that may be paid out.</summary>
    Cash,

    /// <summary>Bonus cash: can be played with, but not withdrawn.</summary>
    Bonus,

    Gems,

    /// <summary>Each lets the player into one free game without advertisements.</summary>
    NoAds,
}
