namespace Velkor.Engine.Timing;

/// <summary>A fake clock that advances only on request: for tests and for screenshots without a window.</summary>
public sealed class ManualTime : TimeProvider
{
    DateTimeOffset _start = new(2030, 1, 1, 12, 0, 0, TimeSpan.Zero);
    double _seconds;

    /// <summary>The wall clock. Setting it doesn't advance the monotonic clock.</summary>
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
