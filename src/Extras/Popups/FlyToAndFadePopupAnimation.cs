/*
 * Runs a move over the full time and an optional fade side by side, and reports completion when
 * the move ends. Run kills both tweens first, so a restart doesn't compete with an earlier run.
 */
using System.Numerics;
using Velkor.Engine;
using Velkor.Engine.Drawing;
using Velkor.Engine.Nodes;
using Velkor.Engine.Tweens;
using Velkor.Extras.Ui;

namespace Velkor.Extras.Popups;

/// <summary>Moves the message, and fades it out during the second half.</summary>
public sealed class FlyToAndFadePopupAnimation : BasePopupAnimation
{
    public required Node AnimationTarget { get; init; }

    public required FadeGroup AnimationTargetFadeGroup { get; init; }

    public bool UseFade { get; init; } = true;

    public required float AnimationTimeSeconds { get; init; }

    public required float AnimationFlyDistance { get; init; }

    public required Vector2 AnimationDirection { get; init; }

    public override void Run(bool isOverridePosition, Vector2 screenPosition, Action? onComplete)
    {
        Kill();
        var scale = UiCanvas.ScaleAt(this);
        // Converts from screen to canvas units: at scale 2, an x of 300 becomes 150.
        if (isOverridePosition) AnimationTarget.AnchoredPosition = screenPosition / scale;
        var length = AnimationDirection.Length();
        // Only AnimationFlyDistance sets the length: direction (0, 2), distance 100 and scale 2
        // give (0, 50). A direction of almost zero length gives no offset, which avoids dividing
        // by zero.
        var offset = length > 1e-5f ? AnimationDirection / length * AnimationFlyDistance / scale : Vector2.Zero;
        AnimationTarget.MoveBy(offset, AnimationTimeSeconds).OnComplete(() => onComplete?.Invoke());

        if (!UseFade) return;
        // An earlier run may have left the group faded.
        AnimationTargetFadeGroup.Alpha = 1;
        // With 2 seconds in total, it waits for 1 and fades during the other.
        AnimationTargetFadeGroup.FadeTo(0, AnimationTimeSeconds / 2).Delay(AnimationTimeSeconds / 2);
    }

    public override void Kill()
    {
        App.Tweens.Kill(AnimationTarget);
        App.Tweens.Kill(AnimationTargetFadeGroup);
    }
}
