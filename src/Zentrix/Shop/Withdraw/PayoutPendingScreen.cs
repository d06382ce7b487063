namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>Tells the player that the result of the payout is unknown.</summary>
sealed class PayoutPendingScreen() : MessagePopup(Item("clock", 300), "PayoutPending", MainButton("Universal.Understood"));
