namespace LocalServer.Money;

/// <summary>The balances in a player's wallet. Cash is counted in cents.</summary>
enum Currency
{
    /// <summary>Cash that can be withdrawn.</summary>
    Cash,

    /// <summary>Bonus cash: can be played with, but not withdrawn.</summary>
    Bonus,

    Gems,

    /// <summary>Vouchers, each for one free entry without ads.</summary>
    NoAds,
}
