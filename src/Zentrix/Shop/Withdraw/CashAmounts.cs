namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>The player's cash: what is only for playing, what can be paid out, and both together.</summary>
readonly record struct CashAmounts(decimal Bonus, decimal Withdrawable, decimal Total);
