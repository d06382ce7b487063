using Newtonsoft.Json.Linq;
using Velkor.Engine.Platform;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Sessions.Analytics;
using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Games.Host;

/// <summary>
/// Where the host meets a game: each game scene has one. It names the host's screens in the scene, and is then given all
/// that the two sides share. The host owns what is in there.
/// </summary>
public abstract class GameEntryPoint : BaseViewBehaviour
{
    public ScreenOrientation TargetOrientation { get; init; }

    public PauseScorePenaltySettings PauseScorePenaltySettings { get; init; }

    /// <summary>A game without one has no time limit.</summary>
    public GameOverTimerView? GameOverTimerView { get; init; }

    /// <summary>A game without one may begin at once.</summary>
    public GameStartScreenView? GameStartScreenView { get; init; }

    public required GameInfoScreenView GameInfoScreenView { get; init; }

    /// <summary>A game without one goes on right after a pause.</summary>
    public GamePauseTimerScreenView? GamePauseTimerScreenView { get; init; }

    public required GameOverScreenView GameOverScreenView { get; init; }

    /// <summary>Where the last seconds are counted.</summary>
    public PopupScreenView? RemainingTimeCountdownPopupScreen { get; init; }

    /// <summary>Where the player is told that a minute or half of it is left.</summary>
    public PopupScreenView? RemainingTimeNotificationPopupScreen { get; init; }

    public readonly record struct Ctx
    {
        /// <summary>The player's first game in this scene: it should explain itself.</summary>
        public required ReadOnlyObservableValue<bool> tutorialActive { get; init; }

        /// <summary>The game's own settings, exactly as the server sent them.</summary>
        public required JRaw? remoteConfigJson { get; init; }

        /// <summary>The player pressed the button of the start screen, or there is none.</summary>
        public required ReactiveTrigger gameStartedExternalTrigger { get; init; }

        /// <summary>The game has to end now: it runs its end sequence, then gives <see cref="finishGameTrigger"/>.</summary>
        public required IReadOnlyReactiveEvent<GameOverExternalReason> gameOverExternalEvent { get; init; }

        /// <summary>Given once by the game, at the first move: the clock starts.</summary>
        public required ReactiveTrigger startGameTrigger { get; init; }

        /// <summary>Given once by the game, when its end sequence is over: the result is shown.</summary>
        public required ReactiveTrigger finishGameTrigger { get; init; }

        /// <summary>What the game tells about itself with its result; the last of it on <see cref="onExitGame"/>.</summary>
        public required ObservableValue<Dictionary<string, object>> gameStats { get; init; }

        public required ObservableValue<List<Dictionary<string, object>>> cheaterStats { get; init; }

        /// <summary>The player left from the pause screen.</summary>
        public required ObservableValue<bool> isForceExit { get; init; }

        /// <summary>Empty in a game without a time limit.</summary>
        public required ReadOnlyObservableValue<TimeSpan?> gameOverTimeLeft { get; init; }

        /// <summary>Bonus seconds. The clock doesn't listen.</summary>
        public required ReactiveEvent<float> timerAddTime { get; init; }

        /// <summary>Given by the game when its own end begins.</summary>
        public required ReactiveTrigger stopTimer { get; init; }

        public required ReadOnlyObservableValue<bool> gamePaused { get; init; }

        /// <summary>Set by the game while something goes on that must not cost the player time.</summary>
        public required ObservableValue<bool> timerPaused { get; init; }

        public required IReadOnlyReactiveTrigger onExitGame { get; init; }

        public required ReadOnlyObservableValue<uint> gameScore { get; init; }

        /// <summary>The one way to make points.</summary>
        public required ReactiveEvent<uint> addScoreEvent { get; init; }

        public required ReactiveEvent<HapticTypes> callHaptic { get; init; }

        public required ReactiveEvent<PlaySoundData> playSound { get; init; }

        public required ReactiveEvent<StopSoundData> stopSound { get; init; }

        /// <summary>Another time limit than the scene's, in seconds; it counts only before the start.</summary>
        public required ReactiveEvent<float> overrideGameDurationEvent { get; init; }

        public required ZentrixAnalyticsService analytics { get; init; }
    }

    /// <summary>Builds the game. What it makes goes with the scene.</summary>
    public abstract void SetCtx(Ctx ctx);
}
