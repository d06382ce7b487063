using Velkor.Engine.Reactive;

namespace Velkor.Engine.Timing;

/// <summary>The program's clock. It advances once per frame, and calls the timers that are due.</summary>
public sealed class Clock
{
    // The maximum game step in ticks. After a longer stall (a dragged window, a sleeping machine) the game continues as if only this much
    // time had passed.
    const long MaxGameStep = TimeSpan.TicksPerSecond / 10;

    // Decoration pauses after this time without input.
    const double IdleTimeoutSeconds = 120;

    readonly TimeProvider _time;
    readonly long _start;
    readonly Scheduler _wallClockTimers = new();
    readonly CallbackList _frameCalls = new();
    readonly CallbackList _jumpCalls = new();
    readonly ReferenceCount _pauses = new();
    double _lastInputTime;

    public Clock(TimeProvider time)
    {
        _time = time;
        _start = time.GetTimestamp();
        _wallClockTimers.Now = UtcNow.UtcTicks;
    }

    /// <summary>Timers in game time, which stops while the game is paused.</summary>
    public Scheduler Game { get; } = new();

    /// <summary>Timers that continue while the game is paused.</summary>
    public Scheduler Unscaled { get; } = new();

    /// <summary>Game time at the start of this frame, in seconds.</summary>
    public double Time => Seconds(Game.Now);

    /// <summary>Game time since the last frame: 0 while the game is paused, and limited after a stall.</summary>
    public float DeltaTime { get; private set; }

    public double UnscaledTime => Seconds(Unscaled.Now);

    public float UnscaledDeltaTime { get; private set; }

    /// <summary>Seconds since the clock was created, measured now and not at the start of this frame.</summary>
    public double RealTime => _time.GetElapsedTime(_start).TotalSeconds;

    public DateTimeOffset UtcNow => _time.GetUtcNow();

    /// <summary>Use this only for rules that depend on the player's time of day.</summary>
    public DateTimeOffset LocalNow => _time.GetLocalNow();

    /// <summary>Converts to the player's local time, with the daylight saving rule of that date.</summary>
    public DateTime ToLocal(DateTime utc) => TimeZoneInfo.ConvertTimeFromUtc(utc, _time.LocalTimeZone);

    public int FrameCount { get; private set; }

    /// <summary>
    /// True in every third frame. Endless decoration moves only then, by a pixel or two, so that an otherwise static screen is drawn less
    /// often.
    /// </summary>
    public bool IsDecorationFrame => FrameCount % 3 == 0;

    /// <summary>True after two minutes without input: decoration pauses, and continues with the next input.</summary>
    public bool IsIdle => UnscaledTime - _lastInputTime > IdleTimeoutSeconds;

    public bool IsPaused => _pauses.IsHeld.Value;

    /// <summary>Pauses game time until every returned handle is disposed.</summary>
    public IDisposable Pause() => _pauses.Acquire();

    public void BeginFrame()
    {
        var now = _time.GetElapsedTime(_start).Ticks;
        var step = now - Unscaled.Now;
        var gameStep = IsPaused ? 0 : Math.Min(step, MaxGameStep);

        FrameCount++;
        UnscaledDeltaTime = (float)Seconds(step);
        DeltaTime = (float)Seconds(gameStep);
        Unscaled.Now = now;
        Game.Now += gameStep;
        var moment = UtcNow.UtcTicks;
        // The wall clock has moved differently from the monotonic clock: it was set, or the computer slept.
        var hasJumped = Math.Abs(moment - _wallClockTimers.Now - step) > TimeSpan.TicksPerMinute;
        _wallClockTimers.Now = moment;

        Unscaled.CallDue();
        _wallClockTimers.CallDue();
        Game.CallDue();
        _frameCalls.CallAll();
        if (hasJumped) _jumpCalls.CallAll();
    }

    internal void ResetIdleTime() => _lastInputTime = UnscaledTime;

    public IDisposable NextFrame(Action action) => Unscaled.After(0, action);

    /// <summary>Calls the action at the start of every frame, also while the game is paused.</summary>
    public IDisposable EachFrame(Action action) => _frameCalls.Add(action);

    /// <summary>
    /// Calls the action at this wall-clock time, even if the clock is changed meanwhile. If the time has passed, calls it in the next
    /// frame.
    /// </summary>
    public IDisposable At(DateTimeOffset moment, Action action) =>
        moment <= UtcNow ? NextFrame(action) : _wallClockTimers.Add(moment.UtcTicks, 0, action);

    /// <summary>
    /// Calls the action whenever the wall clock jumps, because it was set or the computer slept: times calculated before may be wrong, and
    /// timers late.
    /// </summary>
    public IDisposable OnWallClockJump(Action action) => _jumpCalls.Add(action);

    static double Seconds(long ticks) => (double)ticks / TimeSpan.TicksPerSecond;
}
