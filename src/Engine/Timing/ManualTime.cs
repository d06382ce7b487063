namespace Velkor.Engine.Timing;

/// <summary>A time that moves only when told to: for tests and for pictures taken without a window.</summary>
public sealed class ManualTime : TimeProvider
{
    DateTimeOffset _start = new(2030, 1, 1, 12, 0, 0, TimeSpan.Zero);
    double _seconds;

    /// <summary>What the wall clock shows; setting it moves nothing else.</summary>
    public DateTimeOffset UtcNow
    {
        get => _start.AddTicks(GetTimestamp());
        set => _start = value.AddTicks(-GetTimestamp());
    }

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Utc;

    public override TimeZoneInfo LocalTimeZone => Zone;

    public void Advance(double seconds) => _seconds += seconds;

    public override long GetTimestamp() => (long)Math.Round(_seconds * TimeSpan.TicksPerSecond);

    public override DateTimeOffset GetUtcNow() => UtcNow;
}
