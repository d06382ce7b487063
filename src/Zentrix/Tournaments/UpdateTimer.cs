namespace Velkor.Zentrix.Tournaments;

/// <summary>
/// Repeats an update, one at a time. After a failure the next one comes within seconds, and after each further failure it
/// takes twice as long, up to the usual interval.
/// </summary>
public sealed class UpdateTimer : BaseDisposable
{
    const double FirstRetrySeconds = 5;

    readonly double _interval;
    readonly Func<Task> _update;
    IDisposable? _timer;
    double _due;
    double _retry = FirstRetrySeconds;
    bool _isUpdating;

    public UpdateTimer(double intervalSeconds, ReadOnlyObservableValue<bool> isAllowed, Func<Task> update)
    {
        _interval = intervalSeconds;
        _update = update;
        _due = App.Clock.UnscaledTime + intervalSeconds;
        AddUnsafe(isAllowed.Subscribe(allowed =>
        {
            if (allowed) Start();
            else _timer?.Dispose();
        }));
    }

    /// <summary>Lets the next update come when it is due, even if updates have been stopped.</summary>
    public void Start()
    {
        _timer?.Dispose();
        if (!_isUpdating) _timer = App.Clock.Unscaled.After(_due - App.Clock.UnscaledTime, Update);
    }

    /// <summary>Updates now, unless that is already under way.</summary>
    public async void Update()
    {
        if (_isUpdating) return;
        _isUpdating = true;
        _timer?.Dispose();
        var pause = _interval;
        try
        {
            await KeepOperation(_update());
            _retry = FirstRetrySeconds;
        }
        catch (Exception error)
        {
            Debug.LogException(error);
            pause = Math.Min(_retry, _interval);
            _retry *= 2;
        }
        _isUpdating = false;
        _due = App.Clock.UnscaledTime + pause;
        Start();
    }

    protected override void OnDispose() => _timer?.Dispose();
}
