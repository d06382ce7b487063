/*
 * Turns the pause state into a hold on the game's clock. A pause takes the hold; its end starts
 * the countdown, or releases the hold at once if there is no timer screen. Otherwise GoOn releases
 * it when the countdown is over. From the start of the game to its finish, hiding the app also
 * pauses.
 */
namespace Velkor.Zentrix.Games.Host;

/// <summary>Holds the game's time during a pause, and until the countdown after it is over.</summary>
public sealed class GamePm : BaseDisposable
{
    readonly Ctx _ctx;
    IDisposable? _hold;
    IDisposable? _pauseOnUnfocusSubscribe;

    public readonly record struct Ctx
    {
        public required IReadOnlyReactiveTrigger gameStarted { get; init; }
        public required IReadOnlyReactiveTrigger gameFinished { get; init; }
        public required bool hasTimerScreen { get; init; }

        /// <summary>Runs the countdown, then what it was given; a new pause calls it off.</summary>
        public required ReactiveEvent<Action> showTimerScreen { get; init; }

        public required ObservableValue<bool> pauseState { get; init; }
        public required ObservableValue<bool> resumeCountdown { get; init; }
    }

    public GamePm(Ctx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.gameStarted.Subscribe(PauseWhenHidden));
        AddUnsafe(ctx.gameFinished.Subscribe(() => _pauseOnUnfocusSubscribe?.Dispose()));
        AddUnsafe(ctx.pauseState.Subscribe(isPaused =>
        {
            if (isPaused) Pause();
            else Resume();
        }));
    }

    protected override void OnDispose()
    {
        _pauseOnUnfocusSubscribe?.Dispose();
        _hold?.Dispose();
    }

    void PauseWhenHidden() => _pauseOnUnfocusSubscribe = App.Lifecycle.IsPaused.SubscribeToChanges(isHidden =>
    {
        // Only ever pauses: when the app comes back, the game waits until the player continues.
        if (isHidden) _ctx.pauseState.Value = true;
    });

    void Pause()
    {
        // A pause can come during the countdown, which then never reaches GoOn, so the flag is
        // reset here.
        _ctx.resumeCountdown.Value = false;
        // After such an interrupted countdown the earlier hold is still in place. Taking another
        // would overwrite the only reference to it, and the clock could no longer be released.
        _hold ??= App.Clock.Hold();
    }

    void Resume()
    {
        if (!_ctx.hasTimerScreen)
        {
            GoOn();
            return;
        }
        _ctx.resumeCountdown.Value = true;
        _ctx.showTimerScreen.Notify(GoOn);
    }

    void GoOn()
    {
        _hold?.Dispose();
        _hold = null;
        _ctx.resumeCountdown.Value = false;
    }
}
