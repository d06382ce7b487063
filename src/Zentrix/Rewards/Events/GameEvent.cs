namespace Velkor.Zentrix.Rewards.Events;

/// <summary>Something special that is on for a while. When it comes again it may have the same id, but not the same start.</summary>
/// <param name="Name">A term.</param>
/// <param name="End">The greatest date for one without an end.</param>
public abstract record GameEvent(string Id, string Name, DateTimeOffset Start, DateTimeOffset End)
{
    public string TimeLeft => End == DateTimeOffset.MaxValue ? "" : Durations.Short(End - App.Clock.UtcNow);

    public bool IsOn => Start < App.Clock.UtcNow && App.Clock.UtcNow < End;
}
