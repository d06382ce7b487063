/*
 * Plays a popup as one sequence of tweens: grow and fade in, wait, then leave, and call back at
 * the end. The goal decides how it leaves.
 */
using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;
using Velkor.Framework.Ui;

namespace Velkor.Zentrix.Games.Blocks.Popups;

/// <summary>The message pops up, stays, and fades or flies away.</summary>
public sealed class PopUpAnimationView : BasePopupAnimation
{
    public required FadeGroup Fade { get; init; }

    public float ScaleInDuration { get; init; } = 0.2f;

    public required float ShowTime { get; set; }

    /// <summary>Where it flies at the end, on the screen; it just fades without one.</summary>
    public Vector2? Goal { get; init; }

    public override void Run(bool isOverridePosition, Vector2 screenPosition, Action? onComplete)
    {
        // Without an override the node stays where it is, which after a flight is the goal.
        if (isOverridePosition) Node.AnchoredPosition = screenPosition;
        var sequence = this.Sequence()
            .Append(this.ScaleTo(1, ScaleInDuration).From(0.3f).Ease(Ease.OutBack))
            .Join(Fade.FadeTo(1, ScaleInDuration / 2).From(0))
            .Interval(ShowTime);
        // For the score template this makes 0.2 to grow, 0.45 to wait and 0.35 to fly, 1 in all.
        if (Goal is { } goal) sequence.Append(this.MoveTo(goal, 0.35f).Ease(Ease.InBack)).Join(this.ScaleTo(0.4f, 0.35f).Ease(Ease.InCubic));
        else sequence.Append(Fade.FadeTo(0, Pace.Normal)).Join(this.ScaleTo(1.15f, Pace.Normal));
        sequence.Call(() => onComplete?.Invoke());
    }

    public override void Kill() => App.Tweens.Kill(Node);
}
