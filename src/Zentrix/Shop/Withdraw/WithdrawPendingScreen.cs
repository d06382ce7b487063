namespace Velkor.Zentrix.Shop.Withdraw;

/// <summary>Tells the player that the result of the withdrawal is unknown.</summary>
sealed class WithdrawPendingScreen() : MessagePopup(Item("clock", 300), "WithdrawPending", MainButton("Universal.Understood"));
