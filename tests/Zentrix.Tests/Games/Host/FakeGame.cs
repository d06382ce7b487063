/*
 * Stands in for a real game scene: it shows a cover and has the screens that the host expects, but
 * has no rules. Scene returns an action that builds this when the scene is loaded. When the host
 * then hands over its context, the game keeps it in Given and calls the test's own handler.
 */
using Velkor.Engine.Nodes;
using Velkor.Engine.Platform;
using Velkor.Engine.Widgets;
using Velkor.Zentrix.Games.Host;
using Velkor.Zentrix.Look;

namespace Zentrix.Tests.Games.Host;

/// <summary>A game that does only what a test tells it to.</summary>
sealed class FakeGame : GameEntryPoint
{
    public Ctx Given { get; private set; }

    public Action<Ctx>? Opened { get; init; }

    /// <summary>
    /// With a null duration there is no timer view, and so no time limit from the scene. The pause
    /// countdown is likewise left out unless it is asked for.
    /// </summary>
    public static Action<Scene> Scene(
        float? duration = 120, PauseScorePenaltySettings pauses = default, bool hasCountdown = false, Action<Ctx>? opened = null) => scene =>
    {
        var root = scene.Root;
        root.Add(new Image { Picture = Pictures.Find("Games/blocks-cover"), Fit = PictureFit.Cover });
        root.Add(new FakeGame
        {
            Opened = opened,
            TargetOrientation = ScreenOrientation.Landscape,
            PauseScorePenaltySettings = pauses,
            GameOverTimerView = duration is { } seconds ? root.Add(new GameOverTimerView { DurationInSeconds = seconds }) : null,
            GameInfoScreenView = root.Instantiate(GameInfoScreenTemplate.Build),
            RemainingTimeCountdownPopupScreen = root.Instantiate(RemainingTimeTemplates.Countdown),
            RemainingTimeNotificationPopupScreen = root.Instantiate(RemainingTimeTemplates.Notification),
            GamePauseTimerScreenView = hasCountdown ? root.Instantiate(GamePauseTimerScreenTemplate.Build) : null,
            GameOverScreenView = root.Instantiate(GameOverScreenTemplate.Build),
        });
    };

    public override void SetCtx(Ctx ctx)
    {
        // Stored first, so that the handler can already read Given.
        Given = ctx;
        Opened?.Invoke(ctx);
    }
}
