namespace Velkor.Zentrix.Rewards.Events;

sealed class EventWelcomeScreen() : MessagePopup(Item("event", 300), "Events.Welcome", MainButton("Events.Welcome.Show"));
