namespace Velkor.Zentrix.Games.Host;

/// <summary>
/// The clock of one game. It counts real time from the first move on and gives back what the player doesn't have to pay
/// for: whatever the game holds the timer for, and pauses while free ones are left.
/// </summary>
public sealed class StopwatchGameOverTimerPm : BaseDisposable
{
    const double PAUSE_CHECK_INTERVAL_SECONDS = 0.1;

    readonly Ctx _ctx;
    double _durationInSeconds;
    double _startTime;
    bool _gameStarted;
    IDisposable? _timeUpdate;

    // How much longer pauses may last in all before the clock ends one. It does that only once.
    double _remainingPauseTime;
    bool _gamePauseClosed;
    IDisposable? _checkRemainingPauseTimeInterval;

    // A span without play lasts until no pause of any kind is left; some of its seconds may have to be paid for.
    double? _standstillStart;
    double? _gamePauseStart;
    double _paidPauseTime;

    public readonly record struct Ctx
    {
        public required double MaxPauseTimer { get; init; }
        public required float DurationInSeconds { get; init; }
        public required IReadOnlyReactiveEvent<float> OverrideGameDurationEvent { get; init; }
        public required IReadOnlyReactiveTrigger StartGameTrigger { get; init; }
        public required IReadOnlyReactiveTrigger FinishGameTrigger { get; init; }
        public required ReactiveEvent<GameOverExternalReason> GameOverExternalEvent { get; init; }
        public required ObservableValue<GameOverExternalReason> GameOverExternalReason { get; init; }
        public required IReadOnlyReactiveTrigger StopTimer { get; init; }
        public required ObservableValue<bool> GamePause { get; init; }
        public required ReadOnlyObservableValue<bool> TimerPause { get; init; }

        /// <summary>The countdown after a pause, while the game doesn't go on yet.</summary>
        public required ReadOnlyObservableValue<bool> ResumeCountdown { get; init; }

        public required ObservableValue<TimeSpan?> TimeLeft { get; init; }
        public required ReadOnlyObservableValue<ushort> FreePausesLeft { get; init; }
    }

    public StopwatchGameOverTimerPm(Ctx ctx)
    {
        _ctx = ctx;
        _remainingPauseTime = ctx.MaxPauseTimer;
        _durationInSeconds = ctx.DurationInSeconds;
        ctx.TimeLeft.Value = TimeSpan.FromSeconds(_durationInSeconds);

        AddUnsafe(ctx.StartGameTrigger.Subscribe(Start));
        AddUnsafe(ctx.FinishGameTrigger.Subscribe(Stop));
        AddUnsafe(ctx.StopTimer.Subscribe(Stop));
        AddUnsafe(ctx.OverrideGameDurationEvent.Subscribe(OverrideDuration));
        AddUnsafe(ctx.GamePause.SubscribeToChanges(_ => UpdatePauses()));
        AddUnsafe(ctx.TimerPause.SubscribeToChanges(_ => UpdatePauses()));
        AddUnsafe(ctx.ResumeCountdown.SubscribeToChanges(_ => UpdatePauses()));
    }

    static double Now => App.Clock.RealTime;

    bool IsRunning => _timeUpdate is not null;

    protected override void OnDispose() => Stop();

    void OverrideDuration(float seconds)
    {
        if (_gameStarted) return;
        _durationInSeconds = seconds;
        _ctx.TimeLeft.Value = TimeSpan.FromSeconds(Math.Truncate(seconds));
    }

    void Start()
    {
        if (_gameStarted) return;
        _gameStarted = true;
        _startTime = Now;
        _timeUpdate = App.Clock.Fixed.Every(App.Clock.FixedDeltaTime, UpdateTimeLeft);
        UpdatePauses();
        UpdateTimeLeft();
    }

    void Stop()
    {
        _timeUpdate?.Dispose();
        _timeUpdate = null;
        _checkRemainingPauseTimeInterval?.Dispose();
    }

    void UpdateTimeLeft()
    {
        if (_standstillStart is not null) return;
        // The player sees the zero before the game ends.
        if (_ctx.TimeLeft.Value <= TimeSpan.Zero) EndGame();
        else _ctx.TimeLeft.Value = TimeSpan.FromSeconds(Math.Max(0, _startTime + _durationInSeconds - Now));
    }

    void EndGame()
    {
        Stop();
        _ctx.GameOverExternalEvent.Notify(GameOverExternalReason.GAME_TIME_IS_UP);
        _ctx.GameOverExternalReason.Value = GameOverExternalReason.GAME_TIME_IS_UP;
    }

    void UpdatePauses()
    {
        if (!IsRunning) return;
        if (_ctx.GamePause.Value) BeginGamePause();
        else EndGamePause();
        if (_ctx.GamePause.Value || _ctx.TimerPause.Value || _ctx.ResumeCountdown.Value) _standstillStart ??= Now;
        else EndStandstill();
    }

    void BeginGamePause()
    {
        if (_gamePauseStart is not null) return;
        _gamePauseStart = Now;
        if (!_gamePauseClosed)
            _checkRemainingPauseTimeInterval = App.Clock.Unscaled.Every(PAUSE_CHECK_INTERVAL_SECONDS, CheckRemainingPauseTime);
    }

    void EndGamePause()
    {
        if (_gamePauseStart is not { } start) return;
        _gamePauseStart = null;
        _checkRemainingPauseTimeInterval?.Dispose();
        var length = Now - start;
        var free = _ctx.FreePausesLeft.Value > 0 ? Math.Min(length, _remainingPauseTime) : 0;
        _remainingPauseTime -= free;
        _paidPauseTime += length - free;
    }

    void EndStandstill()
    {
        if (_standstillStart is not { } start) return;
        _standstillStart = null;
        _durationInSeconds += Math.Max(0, Now - start - _paidPauseTime);
        _paidPauseTime = 0;
        UpdateTimeLeft();
    }

    void CheckRemainingPauseTime()
    {
        if (Now - _gamePauseStart <= _remainingPauseTime) return;
        _gamePauseClosed = true;
        _ctx.GamePause.Value = false;
    }
}
