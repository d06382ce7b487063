namespace Velkor.Zentrix.Rewards.Events;

/// <summary>Tells of a new event. True: the player wants to see it.</summary>
sealed class EventWelcomeScreen() : MessagePopup(Item("event", 300), "Events.Welcome", MainButton("Events.Welcome.Show"))
{
    public override bool GoBack() => Leave();
}
