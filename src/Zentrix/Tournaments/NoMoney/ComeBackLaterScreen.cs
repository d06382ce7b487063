namespace Velkor.Zentrix.Tournaments.NoMoney;

/// <summary>Tells the player that they can't afford the entry, but that a free one opens soon.</summary>
sealed class ComeBackLaterScreen() : MessagePopup(Item("clock", 300), "NoMoney.Later", MainButton("Universal.Understood"));
