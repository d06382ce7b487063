namespace Velkor.Engine.Timing;

/// <summary>Timers with a clock of their own. To cancel a timer, dispose the returned object.</summary>
public sealed class Scheduler
{
    // A repeating timer makes up for calls missed in a slow frame, but only for this long, not for a night in which the computer slept.
    const long MaxCatchUp = 5 * TimeSpan.TicksPerSecond;

    // Prevents an endless loop within one frame when the interval is 0.
    const long MinInterval = TimeSpan.TicksPerMillisecond;

    readonly SortedSet<Timer> _timers = [];
    long _created;

    /// <summary>In ticks of <see cref="TimeSpan"/>, so that sums of frames stay exact.</summary>
    internal long Now { get; set; }

    /// <summary>Calls the action once, in the next frame at the earliest.</summary>
    public IDisposable After(double seconds, Action action) => Add(Now + Ticks(seconds), 0, action);

    /// <summary>Completes after this time, in the next frame at the earliest.</summary>
    public Task Delay(double seconds = 0)
    {
        var delay = new TaskCompletionSource();
        After(seconds, delay.SetResult);
        return delay.Task;
    }

    public IDisposable Every(double seconds, Action action)
    {
        var interval = Math.Max(Ticks(seconds), MinInterval);
        return Add(Now + interval, interval, action);
    }

    internal IDisposable Add(long due, long interval, Action action)
    {
        var timer = new Timer(this, _created++, interval, action) { Due = due };
        _timers.Add(timer);
        return timer;
    }

    /// <summary>Timers due at the same time run in order of creation; those added meanwhile wait for the next call.</summary>
    internal void CallDue()
    {
        var firstNew = _created;
        while (_timers.Min is { } timer && timer.Due <= Now && timer.Order < firstNew)
        {
            _timers.Remove(timer);
            if (timer.Interval > 0) Repeat(timer);
            Guard.Run(timer.Action);
        }
    }

    void Repeat(Timer timer)
    {
        var missed = Math.Max(0, Now - MaxCatchUp - timer.Due) / timer.Interval;
        timer.Due += (missed + 1) * timer.Interval;
        _timers.Add(timer);
    }

    static long Ticks(double seconds) =>
        (long)Math.Round(Math.Clamp(seconds, 0, TimeSpan.MaxValue.TotalSeconds / 2) * TimeSpan.TicksPerSecond);

    sealed class Timer(Scheduler scheduler, long order, long interval, Action action) : IComparable<Timer>, IDisposable
    {
        public long Due { get; set; }
        public long Order => order;
        public long Interval => interval;
        public Action Action => action;

        public void Dispose() => scheduler._timers.Remove(this);

        public int CompareTo(Timer? other) =>
            Due != other!.Due ? Due.CompareTo(other.Due) : Order.CompareTo(other.Order);
    }
}
