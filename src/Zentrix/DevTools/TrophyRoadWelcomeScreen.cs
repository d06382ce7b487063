/*
 * Shows a fixed message with a star and one button.
 */
namespace Velkor.Zentrix.DevTools;

sealed class TrophyRoadWelcomeScreen() : MessagePopup(Item("star", 300), "Events.TrophyRoad", MainButton("Universal.Understood"));
