/*
 * Shows the last seconds as popups with sounds once the game has started. Each update of the time
 * left goes through Count, which acts only when the whole seconds have fallen below the last
 * number shown.
 */
using Velkor.Framework.Ui;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Host;

/// <summary>Counts the last seconds over the game, in step with the clock that the player sees.</summary>
public sealed class GameRemainingTimeCountdownPm : BaseDisposable
{
    const int START_COUNTDOWN_TIME = 11;

    readonly Ctx _ctx;
    bool _gameStarted;
    /// <summary>
    /// Starts one above the first number that can appear, 10, and only falls, so no number is
    /// repeated if time is added.
    /// </summary>
    int _lastSeconds = START_COUNTDOWN_TIME;

    public readonly record struct Ctx
    {
        public required IReadOnlyReactiveTrigger StartGameTrigger { get; init; }
        public required ReadOnlyObservableValue<TimeSpan?> GameOverTimeLeft { get; init; }
        public required PopupScreenView MessagePopupScreenView { get; init; }
    }

    public GameRemainingTimeCountdownPm(Ctx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.StartGameTrigger.Subscribe(() => _gameStarted = true));
        AddUnsafe(ctx.GameOverTimeLeft.Subscribe(Count));
    }

    void Count(TimeSpan? timeLeft)
    {
        // No time limit (null) and time that has run out are both ignored. Fractions are cut off:
        // 10.9 seconds show 10.
        if (!_gameStarted || timeLeft is not { Ticks: > 0 } time || (int)time.TotalSeconds >= _lastSeconds) return;
        _lastSeconds = (int)time.TotalSeconds;
        _ctx.MessagePopupScreenView.ShowPopup(new() { Message = $"{_lastSeconds}" });
        // Counts from the end of the list, so 1 plays the last clip. Zero is shown silently, as ^0
        // is out of range.
        if (_lastSeconds > 0) App.Sounds.PlayOnce(_lastSeconds > Clips.Countdown.Count ? Clips.TimeWarning : Clips.Countdown[^_lastSeconds]);
    }
}
