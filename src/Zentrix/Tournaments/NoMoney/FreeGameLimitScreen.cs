namespace Velkor.Zentrix.Tournaments.NoMoney;

/// <summary>Tells the player that too many games are in progress to start another free one.</summary>
sealed class FreeGameLimitScreen() : MessagePopup(Item("clock", 300), "NoMoney.FreeModeLock", MainButton("Universal.Understood"));
