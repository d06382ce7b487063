using System.Numerics;
using Velkor.Engine.Drawing;
using Velkor.Engine.Text;
using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Games.Common;

/// <summary>A message of one or two lines over a game, which disappears by itself.</summary>
public sealed class GameMessage : Component
{
    public static readonly TextStyle Small = Outlined(Styles.Heading with { Size = 64 });
    public static readonly TextStyle Large = Outlined(Styles.Title with { Size = 104 });

    static readonly TextStyle GameOverStyle = Outlined(Styles.Display);

    readonly FadeGroup _fade = new() { BlocksPointer = false };

    public GameMessage(string text, TextStyle style, string secondText = "", TextStyle? secondStyle = null)
    {
        var second = secondText == "" ? null : Line(secondText, secondStyle ?? Small);
        var first = Line(text, style);
        // Long translations are shrunk rather than cut off.
        first.MinSize = style.Size * 0.45f;
        Column(first, second).Gap(-Spacing.Small).FitHeight().Size(960, 0).Named("Message").With(_fade).Add(this);
        Node.AnchorMin = Node.AnchorMax = default;
        Node.AnchoredPosition = Screen.Size / 2;
    }

    public float Seconds { get; init; } = 0.45f;

    /// <summary>The screen position that it flies to at the end; if null, it just fades out.</summary>
    public Vector2? Destination { get; init; }

    /// <summary>Called when the message has disappeared, but not if it is destroyed earlier.</summary>
    public Action? Closed { get; init; }

    /// <summary>Creates the message that the game is over, with the reason.</summary>
    public static GameMessage Ending(string text, Action closed) => new GameMessage(text, GameOverStyle) { Seconds = 1.4f, Closed = closed }.WithBanner();

    /// <summary>Adds an outline and a shadow, so that the text is readable on any background.</summary>
    public static TextStyle Outlined(TextStyle style) => style.Centered() with
    {
        OutlineColor = Palette.Deep,
        OutlineWidth = 0.14f,
        ShadowColor = Palette.Deep.WithAlpha(0.6f),
        ShadowOffset = new(0, 0.08f),
    };

    /// <summary>Adds a dark band behind the text, across the screen.</summary>
    public GameMessage WithBanner()
    {
        var band = new Node("Band") { SizeDelta = new(Screen.Size.X, 260), SkipsLayout = true, Parent = Node };
        var edge = Palette.Deep.WithAlpha(0);
        var middle = Palette.Deep.WithAlpha(0.85f);
        band.Add(new Panel { Style = Gradient.Right(edge, middle, middle, edge) });
        band.SendToBack();
        return this;
    }

    protected override void OnEnabled()
    {
        var sequence = this.Sequence()
            .Append(this.ScaleTo(1, 0.2f).From(0.3f).Ease(Ease.OutBack))
            .Join(_fade.FadeTo(1, 0.1f).From(0))
            .Interval(Seconds);
        if (Destination is { } goal) sequence.Append(this.MoveTo(goal, 0.35f).Ease(Ease.InBack)).Join(this.ScaleTo(0.4f, 0.35f).Ease(Ease.InCubic));
        else sequence.Append(_fade.FadeTo(0, Pace.Normal)).Join(this.ScaleTo(1.15f, Pace.Normal));
        sequence.Call(() =>
        {
            Node.Destroy();
            Closed?.Invoke();
        });
    }
}
