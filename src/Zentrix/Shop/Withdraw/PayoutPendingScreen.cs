namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>The payout was asked for, but no answer came.</summary>
sealed class PayoutPendingScreen() : MessagePopup(Item("clock", 300), "PayoutPending", MainButton("Universal.Understood"));
