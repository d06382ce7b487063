using Velkor.Engine.Drawing;

namespace Velkor.Engine.Text;

/// <summary>A stretch of a text that looks the same all through. What isn't set comes from the text's style.</summary>
public readonly record struct TextSpan()
{
    public int Start { get; init; }
    public int End { get; init; }
    public Color? Color { get; init; }
    public bool Bold { get; init; }
    public string? Link { get; init; }

    /// <summary>The picture that stands here in place of a character.</summary>
    public int? Sprite { get; init; }

    /// <summary>The font size is the style's, times the scale, plus the extra units.</summary>
    public float SizeScale { get; init; } = 1;
    public float SizeExtra { get; init; }
}
