/*
 * Plays a single sequence of fade in, pause and fade out, and then calls onComplete. Run ignores
 * its position arguments and keeps the sequence in a field, so that Kill can stop it.
 */
using System.Numerics;
using Velkor.Engine;
using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;

namespace Velkor.Extras.Popups;

/// <summary>Fades the message in, shows it for a while, and fades it out, without moving it.</summary>
public sealed class StaticPopupAnimation : BasePopupAnimation
{
    Sequence? _sequence;

    public required FadeGroup AnimationTargetFadeGroup { get; init; }

    public required float DisplayDuration { get; init; }

    public required float ShowDuration { get; init; }

    public required Ease ShowEase { get; init; }

    public required float HideDuration { get; init; }

    public required Ease HideEase { get; init; }

    public override void Run(bool isOverridePosition, Vector2 screenPosition, Action? onComplete)
    {
        Kill();
        // Also resets what a stopped run left behind, so the fade in starts from 0.
        AnimationTargetFadeGroup.Alpha = 0;
        // With durations of 0.2 for showing, 1 for display and 0.3 for hiding, onComplete comes
        // after about 1.5 seconds.
        _sequence = this.Sequence()
            .Append(AnimationTargetFadeGroup.FadeTo(1, ShowDuration).Ease(ShowEase))
            .Interval(DisplayDuration)
            .Append(AnimationTargetFadeGroup.FadeTo(0, HideDuration).Ease(HideEase))
            .Call(() => onComplete?.Invoke());
    }

    public override void Kill()
    {
        // Null before the first Run, which itself calls Kill.
        _sequence?.Kill();
        App.Tweens.Kill(AnimationTargetFadeGroup);
    }
}
