namespace Velkor.Zentrix.Games.Host;

/// <summary>Counts a game's time down, in real seconds from the first move on. It stands still in free pauses, and while the game holds it.</summary>
sealed class GameClock
{
    readonly ObservableValue<TimeSpan?> _timeLeft = new();
    readonly Holds _holds = new();
    double _secondsLeft;
    double _lastUpdate;
    Flow _pace;
    Flow? _pause;

    public GameClock(float? limit)
    {
        if (limit is { } seconds) SetLimit(seconds);
        _holds.IsHeld.SubscribeToChanges(_ => Update());
    }

    enum Flow
    {
        Stands,
        Runs,
        FreePause,
    }

    /// <summary>Empty without a limit.</summary>
    public ReadOnlyObservableValue<TimeSpan?> TimeLeft => _timeLeft;

    public bool IsStarted { get; private set; }

    /// <summary>How much longer pauses can be free.</summary>
    public double FreePauseSeconds { get; private set; } = 3600;

    public void SetLimit(float seconds)
    {
        if (IsStarted) return;
        _secondsLeft = seconds;
        _timeLeft.Value = TimeSpan.FromSeconds(seconds);
    }

    public void Start() => Change(() => IsStarted = _timeLeft.Value is not null);

    public void Stop() => Change(() => IsStarted = false);

    public void Pause(bool takesTime) => Change(() => _pause = takesTime ? Flow.Runs : Flow.FreePause);

    public void Resume() => Change(() => _pause = null);

    public IDisposable Hold() => _holds.Take();

    /// <summary>Counts the time since the last update at the pace that held until now.</summary>
    public void Update()
    {
        var now = App.Clock.RealTime;
        _secondsLeft -= Count(now - _lastUpdate);
        _lastUpdate = now;
        _pace = !IsStarted ? Flow.Stands : _pause ?? (_holds.IsHeld.Value ? Flow.Stands : Flow.Runs);
        if (_timeLeft.Value is not null) _timeLeft.Value = TimeSpan.FromSeconds(Math.Max(0, _secondsLeft));
    }

    void Change(Action change)
    {
        change();
        Update();
    }

    double Count(double seconds)
    {
        if (_pace == Flow.Runs) return seconds;
        if (_pace == Flow.Stands) return 0;
        var free = Math.Min(seconds, FreePauseSeconds);
        FreePauseSeconds -= free;
        return seconds - free;
    }
}
