namespace Velkor.Zentrix.Games.Host;

/// <summary>Shows the time left, and nothing in a game without a time limit.</summary>
public abstract class TimerView : BaseViewBehaviour
{
    TimeSpan? _maxTime;

    public readonly record struct Ctx
    {
        public required ReadOnlyObservableValue<TimeSpan?> GameOverTimeLeft { get; init; }
    }

    public void SetCtx(Ctx ctx) => Node.Own(ctx.GameOverTimeLeft.Subscribe(timeLeft =>
    {
        Node.Active = timeLeft is not null;
        if (timeLeft is not { } time) return;
        _maxTime ??= time;
        OnRemainingTimeUpdated(time, _maxTime.Value);
    }));

    /// <summary>The longest time is the first one there was.</summary>
    protected abstract void OnRemainingTimeUpdated(TimeSpan timeLeft, TimeSpan maxTime);
}
