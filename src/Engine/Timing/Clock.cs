using Velkor.Engine.Reactive;

namespace Velkor.Engine.Timing;

/// <summary>The one clock of the program: it moves on once per frame and calls what is due.</summary>
public sealed class Clock
{
    // After a longer stall (a dragged window, a sleeping machine) the game goes on as if only this much had passed.
    const long LongestGameStep = TimeSpan.TicksPerSecond / 10;

    // In seconds. Whoever only looks has looked enough by then.
    const double LongestLook = 120;

    readonly TimeProvider _time;
    readonly long _start;
    readonly Timeline _moments = new();
    readonly FrameCalls _frameCalls = new();
    readonly FrameCalls _correctionCalls = new();
    readonly Holds _holds = new();
    double _touchedAt;

    public Clock(TimeProvider time)
    {
        _time = time;
        _start = time.GetTimestamp();
        _moments.Now = UtcNow.UtcTicks;
    }

    /// <summary>Timers on game time: they stand still while the clock is held.</summary>
    public Timeline Game { get; } = new();

    /// <summary>Timers that go on while the game is held.</summary>
    public Timeline Unscaled { get; } = new();

    /// <summary>Game time at the start of this frame, in seconds.</summary>
    public double Time => Seconds(Game.Now);

    /// <summary>Game time since the last frame: 0 while the clock is held, and never a jump.</summary>
    public float DeltaTime { get; private set; }

    public double UnscaledTime => Seconds(Unscaled.Now);

    public float UnscaledDeltaTime { get; private set; }

    /// <summary>Seconds since the clock was made, right now and not as of this frame.</summary>
    public double RealTime => _time.GetElapsedTime(_start).TotalSeconds;

    public DateTimeOffset UtcNow => _time.GetUtcNow();

    /// <summary>Only for rules about the player's own day or night.</summary>
    public DateTimeOffset LocalNow => _time.GetLocalNow();

    /// <summary>What the player's clock shows at that moment, which may lie in summer time when now doesn't.</summary>
    public DateTime ToLocal(DateTime utc) => TimeZoneInfo.ConvertTimeFromUtc(utc, _time.LocalTimeZone);

    public int FrameCount { get; private set; }

    /// <summary>
    /// True in every third frame. What sways, turns or drifts without end gets no further than a pixel or two until then,
    /// and a screen on which nothing else moves is painted less often.
    /// </summary>
    public bool MovesDecoration => FrameCount % 3 == 0;

    /// <summary>True after minutes without a touch: decoration stands still then, and goes on from there with the next one.</summary>
    public bool RestsDecoration => UnscaledTime - _touchedAt > LongestLook;

    public bool IsHeld => _holds.IsHeld.Value;

    /// <summary>Stops game time until the returned hold, and every other one, is disposed.</summary>
    public IDisposable Hold() => _holds.Take();

    public void BeginFrame()
    {
        var now = _time.GetElapsedTime(_start).Ticks;
        var step = now - Unscaled.Now;
        var gameStep = IsHeld ? 0 : Math.Min(step, LongestGameStep);

        FrameCount++;
        UnscaledDeltaTime = (float)Seconds(step);
        DeltaTime = (float)Seconds(gameStep);
        Unscaled.Now = now;
        Game.Now += gameStep;
        var moment = UtcNow.UtcTicks;
        // While a computer sleeps, the wall clock may go on alone.
        var wasSet = Math.Abs(moment - _moments.Now - step) > TimeSpan.TicksPerMinute;
        _moments.Now = moment;

        Unscaled.CallDue();
        _moments.CallDue();
        Game.CallDue();
        _frameCalls.CallAll();
        if (wasSet) _correctionCalls.CallAll();
    }

    /// <summary>The player is there: a finger, the mouse or a key has moved.</summary>
    internal void Touch() => _touchedAt = UnscaledTime;

    public IDisposable NextFrame(Action action) => Unscaled.After(0, action);

    /// <summary>Calls the action at the start of every frame, held or not.</summary>
    public IDisposable EachFrame(Action action) => _frameCalls.Add(action);

    /// <summary>Calls the action at a moment of the wall clock, whatever happens to that clock; in the next frame if it has passed.</summary>
    public IDisposable At(DateTimeOffset moment, Action action) =>
        moment <= UtcNow ? NextFrame(action) : _moments.Add(moment.UtcTicks, 0, action);

    /// <summary>Calls the action each time that the wall clock is set, or has gone on alone: moments told before may be wrong, and timers late.</summary>
    public IDisposable EachCorrection(Action action) => _correctionCalls.Add(action);

    static double Seconds(long ticks) => (double)ticks / TimeSpan.TicksPerSecond;
}
