namespace Velkor.Zentrix.Config;

/// <summary>
/// Repeats an update three minutes after the last one ended, but only while updates are allowed. One that falls due
/// meanwhile comes as soon as they are allowed again.
/// </summary>
sealed class ConfigUpdateTimer : BaseDisposable
{
    const double TIMER_DURATION_MINUTES = 3;

    readonly ReadOnlyObservableValue<bool> _updateOverTime;
    readonly Func<Task> _update;
    IDisposable? _fullUpdateTimer;
    double _nextUpdateTime;

    public ConfigUpdateTimer(ReadOnlyObservableValue<bool> updateOverTime, Func<Task> update)
    {
        _updateOverTime = updateOverTime;
        _update = update;
        PutOff();
        AddUnsafe(updateOverTime.Subscribe(_ => Restart()));
    }

    protected override void OnDispose() => _fullUpdateTimer?.Dispose();

    void PutOff() => _nextUpdateTime = App.Clock.UnscaledTime + TIMER_DURATION_MINUTES * 60;

    void Restart()
    {
        _fullUpdateTimer?.Dispose();
        if (_updateOverTime.Value) _fullUpdateTimer = App.Clock.Unscaled.After(_nextUpdateTime - App.Clock.UnscaledTime, UpdateAsync);
    }

    async void UpdateAsync()
    {
        await Keep(_update());
        PutOff();
        Restart();
    }
}
