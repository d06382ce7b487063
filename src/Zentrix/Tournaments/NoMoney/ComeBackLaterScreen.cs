namespace Velkor.Zentrix.Tournaments.NoMoney;

/// <summary>The free entry of the same game was used a short time ago.</summary>
sealed class ComeBackLaterScreen() : MessagePopup(Item("clock", 300), "NoMoney.Later", MainButton("Universal.Understood"));
