/*
 * Fades in a text and a hand that swipes from left to right, after a delay that can be restarted
 * or cancelled. The owner calls for the delayed show at the start and again after early moves, and
 * hides the hint on each move. One timer and one fade are current at a time: a new request
 * disposes or kills the one before.
 */
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Games.SlidingTiles;

/// <summary>Shows how to move tiles if the player hesitates at the start.</summary>
sealed class SwipeHint : Component
{
    public const float Height = 236;

    const double HintDelaySeconds = 3;
    const float FadeSeconds = 1;
    const float SwipeSeconds = 2;
    const float SwipeDistance = 200;

    readonly FadeGroup _fade = new() { Alpha = 0, BlocksPointer = false };
    readonly Image _hand = Image(Pictures.Find("Blocks/hand")).Size(130, 162).At(Anchor.Bottom, -SwipeDistance / 2, Spacing.Tiny);
    IDisposable? _timer;

    public SwipeHint()
    {
        var text = Term("SlidingTiles/Hint", Styles.Strong.Centered());
        Stack(text.DockTop(60), _hand).Size(960, Height).Named("Hint").With(_fade).Add(this);
    }

    public void ShowAfterDelay()
    {
        _timer?.Dispose();
        _timer = App.Clock.Game.After(HintDelaySeconds, Show);
    }

    public void Hide()
    {
        _timer?.Dispose();
        // Stopped while invisible, otherwise it would cause a redraw in every frame.
        FadeTo(0).OnComplete(() => App.Tweens.Kill(_hand));
    }

    /// <summary>
    /// Otherwise the timer could still start animations on a destroyed hint.
    /// </summary>
    protected override void OnDestroyed() => _timer?.Dispose();

    void Show()
    {
        FadeTo(1);
        // A loop that still runs would fight with the new one over the same hand. One round takes
        // 4 seconds: 1 to fade in, 2 to swipe, 1 to fade out.
        App.Tweens.Kill(_hand);
        _hand.Sequence()
            .Append(_hand.FadeTo(1, FadeSeconds).From(0))
            .Append(_hand.MoveXTo(SwipeDistance / 2, SwipeSeconds).From(-SwipeDistance / 2).Ease(Ease.InOutQuad))
            .Append(_hand.FadeTo(0, FadeSeconds))
            .Repeat();
    }

    Tween FadeTo(float alpha)
    {
        // Stops a fade in the other direction, so that the latest call decides the final alpha.
        App.Tweens.Kill(_fade);
        return _fade.FadeTo(alpha, FadeSeconds);
    }
}
