/*
 * Shows and hides the waiting cover on two triggers. SetCtx makes one CountedOverlay for both, so
 * that shows and hides are counted against each other.
 */
using Velkor.Engine.Drawing;
using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Screens.Waiting;

public sealed class WaitingScreenView : BaseViewBehaviour
{
    const float FadeAnimationDuration = 0.225f;

    /// <summary>Keeps the screen from flashing when the answer comes at once.</summary>
    const float BeforeFadeOutDelaySeconds = 0.6f;

    public required FadeGroup LoadingScreenFadeGroup { get; init; }

    public readonly record struct Ctx
    {
        public required IReadOnlyReactiveTrigger showScreen { get; init; }
        public required IReadOnlyReactiveTrigger hideScreen { get; init; }
    }

    public void SetCtx(Ctx ctx)
    {
        var overlay = new CountedOverlay(LoadingScreenFadeGroup);
        // Hidden before subscribing, so the cover is out of sight until the first show.
        overlay.HideAtOnce();
        Node.Own(ctx.showScreen.Subscribe(overlay.Show));
        // The delay comes first, then the fade: 0.6 and 0.225 seconds.
        Node.Own(ctx.hideScreen.Subscribe(() => overlay.Hide(BeforeFadeOutDelaySeconds, FadeAnimationDuration)));
    }
}
