using Velkor.Engine.Drawing;

namespace Velkor.Engine.Text;

/// <summary>A part of a text with the same formatting. Values that aren't set come from the text's style.</summary>
public readonly record struct TextSpan()
{
    public int Start { get; init; }
    public int End { get; init; }
    public Color? Color { get; init; }
    public bool IsBold { get; init; }
    public string? Link { get; init; }

    /// <summary>The index of the inline picture in the <see cref="SpriteSet"/>; null for text.</summary>
    public int? Sprite { get; init; }

    /// <summary>The font size is the style's, times the scale, plus the extra units.</summary>
    public float SizeScale { get; init; } = 1;
    public float SizeExtra { get; init; }
}
