using System.Numerics;
using Velkor.Engine.Drawing;

namespace Velkor.Engine.Text;

/// <summary>How a text looks; what a span of markup doesn't say is taken from here.</summary>
public readonly record struct TextStyle()
{
    public float Size { get; init; } = 40;
    public FontWeight Weight { get; init; } = FontWeight.Medium;
    public Color Color { get; init; } = Color.White;
    public HorizontalAlignment Horizontal { get; init; }
    public VerticalAlignment Vertical { get; init; }

    /// <summary>From baseline to baseline. Like all that follows, in parts of the size.</summary>
    public float LineHeight { get; init; } = 1.2f;

    public float LetterSpacing { get; init; }

    /// <summary>Gives all digits one width, so that a running counter stands still.</summary>
    public bool TabularDigits { get; init; }

    /// <summary>No outline while the colour is clear; the same goes for the shadow.</summary>
    public Color OutlineColor { get; init; } = Color.Clear;
    public float OutlineWidth { get; init; } = 0.08f;

    public Color ShadowColor { get; init; } = Color.Clear;
    public Vector2 ShadowOffset { get; init; } = new(0, 0.06f);

    internal bool HasOutline => OutlineColor.A > 0 && OutlineWidth > 0;
    internal bool HasShadow => ShadowColor.A > 0;
}
