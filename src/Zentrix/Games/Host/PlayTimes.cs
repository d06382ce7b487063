namespace Velkor.Zentrix.Games.Host;

/// <summary>Measures what a player's time went into, to be told with the result of the game.</summary>
sealed class PlayTimes
{
    const int NoTimeLimit = 999;

    readonly double _opened = Now;
    double? _started;
    double? _ended;
    double _waited;
    uint _pauses;

    public bool AreStarted => _started is not null;

    static double Now => App.Clock.RealTime;

    public void Start() => _started ??= Now;

    public void End() => _ended ??= Now;

    public void CountPause() => _pauses++;

    /// <summary>To be called for each frame in which the player pauses or does something else.</summary>
    public void Wait() => _waited += App.Clock.UnscaledDeltaTime;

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
