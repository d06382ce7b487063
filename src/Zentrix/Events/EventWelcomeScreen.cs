namespace Velkor.Zentrix.Events;

/// <summary>Announces a new event. Returns true to open it.</summary>
sealed class EventWelcomeScreen() : MessagePopup(Item("event", 300), "Events.Welcome", MainButton("Events.Welcome.Show"))
{
    public override bool GoBack() => CloseWithSound();
}
