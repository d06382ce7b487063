namespace Velkor.Zentrix.Rewards.Events;

/// <summary>The last words after the first game of an event.</summary>
sealed class OtherGamesScreen() : MessagePopup(Item("trophy-gold", 300), "Events.OtherGames", MainButton("Universal.Understood"));
