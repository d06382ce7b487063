using System.Numerics;
using Velkor.Engine.Drawing;

namespace Velkor.Engine.Text;

/// <summary>The formatting of a text. Markup can override it for parts of the text.</summary>
public readonly record struct TextStyle()
{
    public float Size { get; init; } = 40;
    public FontWeight Weight { get; init; } = FontWeight.Medium;
    public Color Color { get; init; } = Color.White;
    public HorizontalAlignment Horizontal { get; init; }
    public VerticalAlignment Vertical { get; init; }

    /// <summary>The distance between baselines. Like all following lengths, it is relative to the font size.</summary>
    public float LineHeight { get; init; } = 1.2f;

    public float LetterSpacing { get; init; }

    /// <summary>Gives all digits the same width, so that a number that counts up doesn't jitter.</summary>
    public bool HasTabularDigits { get; init; }

    /// <summary>No outline is drawn while this color is transparent. The same applies to the shadow.</summary>
    public Color OutlineColor { get; init; } = Color.Clear;
    public float OutlineWidth { get; init; } = 0.08f;

    public Color ShadowColor { get; init; } = Color.Clear;
    public Vector2 ShadowOffset { get; init; } = new(0, 0.06f);

    internal bool HasOutline => OutlineColor.A > 0 && OutlineWidth > 0;
    internal bool HasShadow => ShadowColor.A > 0;
}
