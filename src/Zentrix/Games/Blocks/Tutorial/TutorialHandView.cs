using System.Numerics;
using Velkor.Engine.Art;
using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Games.Blocks.Rules;

namespace Velkor.Zentrix.Games.Blocks.Tutorial;

/// <summary>A hand that drags a square from the slot to the middle of the field, again and again.</summary>
public sealed class TutorialHandView : Component
{
    const float PressedScale = 0.86f;
    const float FigureAlpha = 0.7f;

    /// <summary>The position of the square above the finger, as when the player drags one.</summary>
    static readonly Vector2 FigurePosition = new(0, BlocksContent.Config.FigureYPositionOffset);

    readonly FadeGroup _fade = new() { BlocksPointer = false };
    readonly Node _figure = new("Figure") { Position = FigurePosition };
    readonly FadeGroup _figureFade = new();
    readonly Node _finger = new("Finger") { SizeDelta = new(1.3f, 1.6f), Pivot = new(0.44f, 1) };
    readonly Vector2 _slot;

    public TutorialHandView(Vector2 slot)
    {
        _slot = slot;
        new Node("Hand").Hidden().With(_fade).Add(this);
        _figure.SetParent(Node);
        _figure.Add(_figureFade);
        _finger.SetParent(Node);
        _finger.Add(new Image { Picture = Pictures.Find("Blocks/hand") });
        foreach (var corner in (ReadOnlySpan<Vector2>)[new(-0.5f, -0.5f), new(0.5f, -0.5f), new(-0.5f, 0.5f), new(0.5f, 0.5f)])
            new Node("Block") { SizeDelta = Vector2.One, Position = corner, Parent = _figure }.Add(new Image());
    }

    /// <summary>The position of the finger when the square is in the middle of the field.</summary>
    public static Vector2 Destination => new Vector2(Field.Side / 2f) - FigurePosition;

    public void SetColor(Picture? block)
    {
        foreach (var image in _figure.FindAll<Image>()) image.Picture = block;
    }

    protected override void OnEnabled()
    {
        Node.Position = _slot;
        _fade.Alpha = _figureFade.Alpha = 0;
        this.Sequence()
            .Append(_fade.FadeTo(1, 0.25f))
            .Append(_finger.ScaleTo(PressedScale, 0.2f).From(1))
            .Join(_figureFade.FadeTo(FigureAlpha, 0.2f))
            .Append(this.MoveLocalTo(Destination, 0.9f).Ease(Ease.InOutCubic))
            .Append(_finger.ScaleTo(1, 0.2f))
            .Append(_fade.FadeTo(0, 0.25f).Delay(0.15f))
            .Interval(0.35f)
            .Repeat();
    }

    protected override void OnDisabled() => App.Tweens.Kill(Node);
}
