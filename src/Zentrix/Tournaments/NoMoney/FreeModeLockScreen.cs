namespace Velkor.Zentrix.Tournaments.NoMoney;

/// <summary>As many free games are still running as are allowed at once.</summary>
sealed class FreeModeLockScreen() : MessagePopup(Item("clock", 300), "NoMoney.FreeModeLock", MainButton("Universal.Understood"));
