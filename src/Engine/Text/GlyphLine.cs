namespace Velkor.Engine.Text;

/// <summary>The glyphs from Start to End, with the largest font size among them.</summary>
readonly record struct GlyphLine(int Start, int End, float Width, float Size, LineEnd Ending);
