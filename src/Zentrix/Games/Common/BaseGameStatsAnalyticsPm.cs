namespace Velkor.Zentrix.Games.Common;

/// <summary>Measures what a player's time went into, and tells it with the result of the game.</summary>
public sealed class BaseGameStatsAnalyticsPm : BaseDisposable
{
    const int NO_TIME_LIMIT = 999;

    readonly Ctx _ctx;
    readonly IDisposable _beforePlayTimer;
    readonly IDisposable _coreTotalPlayTimer;
    double _waitBeforePlayTime;
    double _coreTotalPlayTime;
    double _totalWaitPauseTime;
    double? _startPauseTime;
    double _finishGameTime;
    uint _pausesCount;

    public readonly record struct Ctx
    {
        public required ObservableValue<Dictionary<string, object>> gameStats { get; init; }
        public required ReadOnlyObservableValue<GameState> gameState { get; init; }
        public required ReadOnlyObservableValue<TimeSpan?> gameOverTimeLeft { get; init; }
        public required ReadOnlyObservableValue<bool> gamePaused { get; init; }
        public required IReadOnlyReactiveTrigger onExitGame { get; init; }
    }

    public BaseGameStatsAnalyticsPm(Ctx ctx)
    {
        _ctx = ctx;
        _finishGameTime = Now;
        var start = Now;
        _beforePlayTimer = AddUnsafe(App.Clock.Game.Every(1, () => _waitBeforePlayTime = Now - start));
        _coreTotalPlayTimer = AddUnsafe(App.Clock.Game.Every(1, () => _coreTotalPlayTime = Now - start));
        AddUnsafe(ctx.gameState.Subscribe(ChangeState));
        AddUnsafe(ctx.onExitGame.Subscribe(Exit));
        AddUnsafe(ctx.gamePaused.Subscribe(isPaused =>
        {
            if (isPaused) _pausesCount++;
            UpdateWaiting();
        }));
        AddUnsafe(App.Lifecycle.HasFocus.SubscribeToChanges(_ => UpdateWaiting()));
    }

    static double Now => App.Clock.RealTime;

    void ChangeState(GameState state)
    {
        if (state == GameState.Action) _beforePlayTimer.Dispose();
        if (state != GameState.GameOver) return;
        _finishGameTime = Now;
        _coreTotalPlayTimer.Dispose();
        FillStats();
    }

    void Exit()
    {
        EndWaiting();
        if (_ctx.gameState.Value != GameState.GameOver) _finishGameTime = Now;
        FillStats();
    }

    // A pause within a time away, or the other way round, counts as one.
    void UpdateWaiting()
    {
        if (_ctx.gamePaused.Value || !App.Lifecycle.HasFocus.Value) _startPauseTime ??= Now;
        else EndWaiting();
    }

    void EndWaiting()
    {
        _totalWaitPauseTime += Now - _startPauseTime ?? 0;
        _startPauseTime = null;
    }

    void FillStats()
    {
        var stats = _ctx.gameStats.Value;
        stats["time_wait_before_play"] = (int)_waitBeforePlayTime;
        stats["time_wait_after_play"] = (int)(Now - _finishGameTime);
        stats["time_play_total"] = (int)_coreTotalPlayTime;
        stats["timer_end"] = (int)(_ctx.gameOverTimeLeft.Value?.TotalSeconds ?? NO_TIME_LIMIT);
        stats["time_wait_pause_total"] = (int)_totalWaitPauseTime;
        stats["pause"] = _pausesCount;
    }
}
