namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>The player's cash: what is only for playing, and what can be paid out.</summary>
readonly record struct CashAmounts(decimal Bonus, decimal Withdrawable);
