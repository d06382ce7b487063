namespace Velkor.Zentrix.Games.Host;

/// <summary>
/// Counts down a game's time in real seconds, from the first move on. It stops during free pauses, and while the game holds it.
/// </summary>
sealed class GameClock
{
    const double Never = double.PositiveInfinity;

    readonly ObservableValue<TimeSpan?> _timeLeft = new();
    readonly ReferenceCount _holds = new();
    double _secondsLeft;
    double _lastUpdate;
    double _runsFrom = Never;
    double? _pauseIsFreeUntil;
    bool _isStarted;

    public GameClock(float? limit)
    {
        if (limit is { } seconds) SetLimit(seconds);
        _holds.IsHeld.SubscribeToChanges(_ => Update());
    }

    /// <summary>Null in a game without a time limit.</summary>
    public IReadOnlyObservableValue<TimeSpan?> TimeLeft => _timeLeft;

    public bool IsUp => _isStarted && _timeLeft.Value <= TimeSpan.Zero;

    /// <summary>When time runs out if nothing changes; null while the clock is stopped indefinitely.</summary>
    public DateTimeOffset? TimeIsUpAt => _runsFrom == Never ? null : App.Clock.UtcNow.AddSeconds(IsUp ? 0 : Math.Max(0, _runsFrom - _lastUpdate) + _secondsLeft);

    /// <summary>The time left for free pauses; 0 from the first pause that lets the clock run.</summary>
    public double FreePauseSeconds { get; private set; } = 3600;

    public void SetLimit(float seconds)
    {
        if (_isStarted) return;
        _secondsLeft = seconds;
        _timeLeft.Value = TimeSpan.FromSeconds(seconds);
    }

    public void Start()
    {
        _isStarted = _timeLeft.Value is not null;
        Update();
    }

    public void Stop()
    {
        _isStarted = false;
        Update();
    }

    public void Pause(bool takesTime)
    {
        if (takesTime) FreePauseSeconds = 0;
        _pauseIsFreeUntil = App.Clock.RealTime + FreePauseSeconds;
        Update();
    }

    public void Resume()
    {
        if (_pauseIsFreeUntil is { } end) FreePauseSeconds = Math.Max(0, end - App.Clock.RealTime);
        _pauseIsFreeUntil = null;
        Update();
    }

    public IDisposable Hold() => _holds.Acquire();

    /// <summary>Subtracts the time that has counted since the last update, then determines from when on time counts again.</summary>
    public void Update()
    {
        var now = App.Clock.RealTime;
        _secondsLeft -= Math.Max(0, now - Math.Max(_lastUpdate, _runsFrom));
        _lastUpdate = now;
        _runsFrom = !_isStarted ? Never : _pauseIsFreeUntil ?? (_holds.IsHeld.Value ? Never : now);
        if (_timeLeft.Value is not null) _timeLeft.Value = TimeSpan.FromSeconds(Math.Max(0, _secondsLeft));
    }
}
