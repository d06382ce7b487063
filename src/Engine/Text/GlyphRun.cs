namespace Velkor.Engine.Text;

/// <summary>A run of glyphs with the same font and formatting.</summary>
readonly record struct GlyphRun(FontFace Face, float Size, float Spacing, TextSpan Span)
{
    public TextSprite? Sprite { get; init; }
    public bool IsRightToLeft { get; init; }
}
