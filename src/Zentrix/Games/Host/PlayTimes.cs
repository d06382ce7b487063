namespace Velkor.Zentrix.Games.Host;

/// <summary>Measures how the player's time was spent, for the statistics of the result.</summary>
sealed class PlayTimes
{
    const int NoTimeLimit = 999;

    readonly double _opened = Now;
    double? _started;
    double? _ended;
    double _waited;
    uint _pauses;

    public bool HasStarted => _started is not null;

    static double Now => App.Clock.RealTime;

    public void Start() => _started ??= Now;

    public void End() => _ended ??= Now;

    public void CountPause() => _pauses++;

    /// <summary>Call this in each frame in which the game is paused or the window has no focus.</summary>
    public void AddWaitingTime() => _waited += App.Clock.UnscaledDeltaTime;

    public void WriteTo(Dictionary<string, object> stats, TimeSpan? timeLeft)
    {
        End();
        stats["time_wait_before_play"] = (int)((_started ?? Now) - _opened);
        stats["time_wait_after_play"] = (int)(Now - _ended!.Value);
        stats["time_play_total"] = (int)(_ended.Value - _opened);
        stats["timer_end"] = (int)(timeLeft?.TotalSeconds ?? NoTimeLimit);
        stats["time_wait_pause_total"] = (int)_waited;
        stats["pause"] = _pauses;
    }
}
