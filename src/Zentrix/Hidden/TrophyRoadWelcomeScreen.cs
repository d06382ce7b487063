namespace Velkor.Zentrix.Hidden;

sealed class TrophyRoadWelcomeScreen() : MessagePopup(Item("star", 300), "Events.TrophyRoad", MainButton("Universal.Understood"));
