namespace Velkor.Zentrix.Events;

/// <summary>A limited-time event. A repeated event can keep its ID, but has a new start.</summary>
/// <param name="Name">A term.</param>
/// <param name="End"><see cref="DateTimeOffset.MaxValue"/> if the event has no end.</param>
public abstract record GameEvent(string Id, string Name, DateTimeOffset Start, DateTimeOffset End)
{
    public string TimeLeft => End == DateTimeOffset.MaxValue ? "" : Durations.Short(End - App.Clock.UtcNow);

    public bool IsRunning => Start < App.Clock.UtcNow && App.Clock.UtcNow < End;
}
