namespace Velkor.Zentrix.Sessions;

/// <summary>
/// Repeats an update at an interval, one at a time. Failures are retried with exponential backoff. After a clock change or sleep, it
/// updates immediately, because due times may have changed.
/// </summary>
public sealed class PollingTimer : BaseDisposable
{
    const double FirstRetrySeconds = 5;

    readonly double _interval;
    readonly IReadOnlyObservableValue<bool> _isAllowed;
    readonly Func<Task> _update;
    readonly Func<double>? _secondsUntilChange;
    IDisposable? _timer;
    double _due;
    double _retryDelay = FirstRetrySeconds;
    Task _lastUpdate = Task.CompletedTask;
    int _runningUpdates;

    /// <param name="secondsUntilChange">Seconds until the next expected change, to update earlier. An overdue change is polled with the same
    /// backoff as a failure.</param>
    public PollingTimer(
        double intervalSeconds, IReadOnlyObservableValue<bool> isAllowed, Func<Task> update, Func<double>? secondsUntilChange = null)
    {
        _interval = intervalSeconds;
        _isAllowed = isAllowed;
        _update = update;
        _secondsUntilChange = secondsUntilChange;
        SetDue(hasFailed: false);
        Own(isAllowed.Subscribe(_ => Reschedule()));
        Own(App.Clock.OnWallClockJump(() =>
        {
            // A running update may still use the old time, so another one follows.
            if (_runningUpdates > 0) _ = UpdateAsync();
            _due = App.Clock.UnscaledTime;
            Reschedule();
        }));
    }

    /// <summary>Schedules the next update. Call this when a change may come earlier than expected.</summary>
    public void Reschedule()
    {
        _timer?.Dispose();
        if (_runningUpdates > 0 || !_isAllowed.Value) return;
        if (_secondsUntilChange?.Invoke() is > 0 and var seconds) _due = Math.Min(_due, App.Clock.UnscaledTime + seconds);
        _timer = App.Clock.Unscaled.After(_due - App.Clock.UnscaledTime, Update);
    }

    /// <summary>Updates now, unless an update is already running.</summary>
    public void Update()
    {
        if (_runningUpdates == 0) _ = UpdateAsync();
    }

    /// <summary>Updates now. If an update is already running, another one follows, because the running one may return old data.</summary>
    public Task UpdateAsync() => _lastUpdate = UpdateAsync(after: _lastUpdate);

    protected override void OnDispose() => _timer?.Dispose();

    async Task UpdateAsync(Task after)
    {
        _runningUpdates++;
        await WhileAlive(after);
        _timer?.Dispose();
        var hasFailed = false;
        try
        {
            await WhileAlive(_update());
        }
        catch (Exception error)
        {
            Log.Exception(error);
            hasFailed = true;
        }
        _runningUpdates--;
        SetDue(hasFailed);
        Reschedule();
    }

    void SetDue(bool hasFailed)
    {
        var delay = hasFailed ? 0 : Math.Min(_interval, _secondsUntilChange?.Invoke() ?? _interval);
        if (delay > FirstRetrySeconds)
        {
            _retryDelay = FirstRetrySeconds;
        }
        else
        {
            delay = Math.Min(_retryDelay, _interval);
            _retryDelay *= 2;
        }
        _due = App.Clock.UnscaledTime + delay;
    }
}
