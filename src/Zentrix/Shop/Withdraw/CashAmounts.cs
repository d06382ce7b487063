namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>The player's cash: the bonus, which can only be used for playing, and the withdrawable amount.</summary>
readonly record struct CashAmounts(decimal Bonus, decimal Withdrawable);
