using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Games.Blocks.Tutorial;

/// <summary>A hand that drags from the slot to the field, again and again.</summary>
public sealed class TutorialHandView : BaseViewBehaviour
{
    const float PressedScale = 0.86f;

    public required FadeGroup Fade { get; init; }

    /// <summary>In the units of the node's parent.</summary>
    public required Vector2 From { get; init; }

    public required Vector2 To { get; init; }

    protected override void OnEnabled()
    {
        Node.Position = From;
        Fade.Alpha = 0;
        this.Sequence()
            .Append(Fade.FadeTo(1, 0.25f))
            .Append(this.ScaleTo(PressedScale, 0.2f))
            .Append(this.MoveLocalTo(To, 0.9f).Ease(Ease.InOutCubic))
            .Append(this.ScaleTo(1, 0.2f))
            .Append(Fade.FadeTo(0, 0.25f).Delay(0.15f))
            .Interval(0.35f)
            .Repeat();
    }

    protected override void OnDisabled() => App.Tweens.Kill(Node);
}
