namespace Velkor.Zentrix.Sessions;

/// <summary>
/// Repeats an update, one at a time. After a failure the next one comes within seconds, and after each further failure it
/// takes twice as long, up to the usual interval. When the clock is set, or the computer has slept, one comes at once: what was
/// waited for may have passed, or be further away.
/// </summary>
public sealed class UpdateTimer : BaseDisposable
{
    const double FirstRetrySeconds = 5;

    readonly double _interval;
    readonly ReadOnlyObservableValue<bool> _isAllowed;
    readonly Func<Task> _update;
    readonly Func<double>? _secondsUntilNews;
    IDisposable? _timer;
    double _due;
    double _retry = FirstRetrySeconds;
    Task _last = Task.CompletedTask;
    int _underWay;

    /// <param name="secondsUntilNews">Makes an update come earlier. News that are overdue are waited for as after a failure.</param>
    public UpdateTimer(
        double intervalSeconds, ReadOnlyObservableValue<bool> isAllowed, Func<Task> update, Func<double>? secondsUntilNews = null)
    {
        _interval = intervalSeconds;
        _isAllowed = isAllowed;
        _update = update;
        _secondsUntilNews = secondsUntilNews;
        SetDue(hasFailed: false);
        Own(isAllowed.Subscribe(_ => Start()));
        Own(App.Clock.EachCorrection(() =>
        {
            // What is under way may still be answered by the old time.
            if (_underWay > 0) _ = UpdateAsync();
            _due = App.Clock.UnscaledTime;
            Start();
        }));
    }

    /// <summary>Lets the next update come when it is due. Call it when there may be news earlier than was known.</summary>
    public void Start()
    {
        _timer?.Dispose();
        if (_underWay > 0 || !_isAllowed.Value) return;
        if (_secondsUntilNews?.Invoke() is > 0 and var seconds) _due = Math.Min(_due, App.Clock.UnscaledTime + seconds);
        _timer = App.Clock.Unscaled.After(_due - App.Clock.UnscaledTime, Update);
    }

    /// <summary>Updates now, unless that is already under way.</summary>
    public void Update()
    {
        if (_underWay == 0) _ = UpdateAsync();
    }

    /// <summary>Updates now. What is under way already may be answered with how things stood before, so another one follows it.</summary>
    public Task UpdateAsync() => _last = UpdateAsync(after: _last);

    protected override void OnDispose() => _timer?.Dispose();

    async Task UpdateAsync(Task after)
    {
        _underWay++;
        await Keep(after);
        _timer?.Dispose();
        var hasFailed = false;
        try
        {
            await Keep(_update());
        }
        catch (Exception error)
        {
            Log.Exception(error);
            hasFailed = true;
        }
        _underWay--;
        SetDue(hasFailed);
        Start();
    }

    void SetDue(bool hasFailed)
    {
        var pause = hasFailed ? 0 : Math.Min(_interval, _secondsUntilNews?.Invoke() ?? _interval);
        if (pause > FirstRetrySeconds)
        {
            _retry = FirstRetrySeconds;
        }
        else
        {
            pause = Math.Min(_retry, _interval);
            _retry *= 2;
        }
        _due = App.Clock.UnscaledTime + pause;
    }
}
