using System.Numerics;
using Velkor.Engine.Tweens;
using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Games.Common;

/// <summary>The message grows to one size, stays for a while, and shrinks to another.</summary>
public sealed class DoublePopupAnimationView : BasePopupAnimation
{
    public required Node AnimationTargetTransform { get; init; }
    public required float Scale1Value { get; init; }
    public required float Scale1Duration { get; init; }
    public required Ease Scale1Ease { get; init; }
    public required float ShowTime { get; init; }

    /// <summary>It also begins with this size.</summary>
    public required float Scale2Value { get; init; }
    public required float Scale2Duration { get; init; }
    public required Ease Scale2Ease { get; init; }

    public override void Run(bool isOverridePosition, Vector2 screenPosition, Action? onComplete)
    {
        if (isOverridePosition) AnimationTargetTransform.AnchoredPosition = screenPosition / UiCanvas.ScaleAt(this);
        AnimationTargetTransform.Scale = new(Scale2Value);
        AnimationTargetTransform.Sequence()
            .Append(AnimationTargetTransform.ScaleTo(Scale1Value, Scale1Duration).Ease(Scale1Ease))
            .Interval(ShowTime)
            .Append(AnimationTargetTransform.ScaleTo(Scale2Value, Scale2Duration).Ease(Scale2Ease))
            .OnComplete(() => onComplete?.Invoke());
    }

    public override void Kill() => App.Tweens.Kill(AnimationTargetTransform);
}
