namespace Velkor.Zentrix.Events;

/// <summary>Ends the introduction to events, after the player's first game in one.</summary>
sealed class OtherGamesScreen() : MessagePopup(Item("trophy-gold", 300), "Events.OtherGames", MainButton("Universal.Understood"));
