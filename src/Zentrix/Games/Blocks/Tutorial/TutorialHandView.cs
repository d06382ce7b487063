using System.Numerics;
using Velkor.Engine.Art;
using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Games.Blocks.Tutorial;

/// <summary>A hand that drags a figure from the slot to the field, again and again.</summary>
public sealed class TutorialHandView : Component
{
    const float PressedScale = 0.86f;
    const float FigureAlpha = 0.7f;

    public required FadeGroup Fade { get; init; }

    public required Node Finger { get; init; }

    /// <summary>The figure above the finger, as when the player drags one.</summary>
    public required FadeGroup Figure { get; init; }

    public required Image[] Blocks { get; init; }

    /// <summary>The start position, relative to the node's parent.</summary>
    public required Vector2 From { get; init; }

    public required Vector2 To { get; init; }

    public void SetColor(Picture? block)
    {
        foreach (var image in Blocks) image.Picture = block;
    }

    protected override void OnEnabled()
    {
        Node.Position = From;
        Fade.Alpha = Figure.Alpha = 0;
        this.Sequence()
            .Append(Fade.FadeTo(1, 0.25f))
            .Append(Finger.ScaleTo(PressedScale, 0.2f).From(1))
            .Join(Figure.FadeTo(FigureAlpha, 0.2f))
            .Append(this.MoveLocalTo(To, 0.9f).Ease(Ease.InOutCubic))
            .Append(Finger.ScaleTo(1, 0.2f))
            .Append(Fade.FadeTo(0, 0.25f).Delay(0.15f))
            .Interval(0.35f)
            .Repeat();
    }

    protected override void OnDisabled() => App.Tweens.Kill(Node);
}
