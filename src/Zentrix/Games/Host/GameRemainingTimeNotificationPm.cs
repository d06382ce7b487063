/*
 * Shows one popup when about a minute is left and one at about thirty seconds, each at most once
 * per instance. Updates of the time left go through Check, which ignores them until the game has
 * started and then compares whole seconds with a short window for each message.
 */
using Velkor.Framework.Localization;
using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Games.Host;

/// <summary>Tells the player when a minute is left, and when half of it is.</summary>
public sealed class GameRemainingTimeNotificationPm : BaseDisposable
{
    const string ONE_MINUTE_MESSAGE_TERM = "Game.Timer.OneMinuteLeft";
    const string THIRTY_SECONDS_MESSAGE_TERM = "Game.Timer.ThirtySecondsLeft";
    const uint ONE_MINUTE_SECONDS = 60;
    const uint THIRTY_SECONDS = 30;

    // Later than this many seconds the message would no longer be true.
    const uint LATEST = 5;

    readonly Ctx _ctx;
    bool _gameStarted;
    bool _oneMinuteMessageShowed;
    bool _thirtySecondsMessageShowed;

    public readonly record struct Ctx
    {
        public required IReadOnlyReactiveTrigger StartGameTrigger { get; init; }
        public required ReadOnlyObservableValue<TimeSpan?> GameOverTimeLeft { get; init; }
        public required PopupScreenView MessagePopupScreenView { get; init; }
    }

    public GameRemainingTimeNotificationPm(Ctx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.StartGameTrigger.Subscribe(() => _gameStarted = true));
        // No time limit counts as 0, which lies in neither window, so such a game gets no message.
        AddUnsafe(ctx.GameOverTimeLeft.Subscribe(timeLeft => Check((int)(timeLeft?.TotalSeconds ?? 0))));
    }

    void Check(int secondsLeft)
    {
        if (!_gameStarted) return;
        if (!_thirtySecondsMessageShowed && IsTimeFor(THIRTY_SECONDS, secondsLeft))
        {
            // Marks the minute message as shown too, so that it can't follow this one if time is
            // added.
            _oneMinuteMessageShowed = _thirtySecondsMessageShowed = true;
            Show(THIRTY_SECONDS_MESSAGE_TERM, THIRTY_SECONDS);
        }
        if (!_oneMinuteMessageShowed && IsTimeFor(ONE_MINUTE_SECONDS, secondsLeft))
        {
            _oneMinuteMessageShowed = true;
            // The amount is in the unit of the message: 1 minute here, 30 seconds above.
            Show(ONE_MINUTE_MESSAGE_TERM, 1);
        }
    }

    /// <summary>
    /// A window rather than an exact match, since updates may skip a second: 60 accepts 60 down to
    /// 55, and 30 accepts 30 down to 25. The subtraction is unsigned, so the moment must not be
    /// smaller than LATEST.
    /// </summary>
    static bool IsTimeFor(uint moment, int secondsLeft) => secondsLeft <= moment && secondsLeft >= moment - LATEST;

    /// <summary>
    /// Without a translation the term itself is shown.
    /// </summary>
    void Show(string term, uint amount) =>
        _ctx.MessagePopupScreenView.ShowPopup(new() { Message = string.Format(LocalizationTool.GetTranslation(term) ?? term, amount) });
}
