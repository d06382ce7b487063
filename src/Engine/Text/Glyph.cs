namespace Velkor.Engine.Text;

/// <summary>One glyph, positioned relative to the end of the previous one.</summary>
struct Glyph
{
    public ushort Id;
    public bool IsVisible;
    public LineBreak BreakAfter;
    public int Run;

    /// <summary>The range of characters that the glyph represents. Glyphs with the same range belong together.</summary>
    public int Start;
    public int End;

    public float Advance;
    public float OffsetX;
    public float OffsetY;
}
