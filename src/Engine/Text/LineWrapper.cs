/*
 * Divides the flat glyph list of a shaped text into lines for one width. Fill asks NextLine for
 * one line after another, each starting at the glyph where the previous one ended, and replaces
 * the last permitted line with the result of Shorten if text remains or the line is too wide. The
 * spans look directly into the lists of ShapedText, so an instance must not be used after the text
 * is shaped again.
 */
namespace Velkor.Engine.Text;

/// <summary>Divides shaped text into lines.</summary>
readonly ref struct LineWrapper(ShapedText text, TextStyle style, float width, bool isWrapping, int maxLines)
{
    // Tolerance for rounding errors: a box sized to fit its text may be slightly too narrow.
    public const float Tolerance = 0.05f;

    readonly ReadOnlySpan<Glyph> _glyphs = text.Glyphs;
    readonly ReadOnlySpan<GlyphRun> _runs = text.Runs;

    public void Fill(List<GlyphLine> lines)
    {
        lines.Clear();
        GlyphLine line;
        // Runs at least once, so an empty text still gets one line, and a line break at the very
        // end of the text is followed by an empty line.
        do
        {
            line = NextLine(lines.Count == 0 ? 0 : lines[^1].End);
            var isLast = lines.Count + 1 == maxLines;
            if (isLast && (line.End < _glyphs.Length || line.Width > width + Tolerance)) line = Shorten(line.Start);
            lines.Add(line);
            if (isLast) return;
        }
        while (line.End < _glyphs.Length || line.Ending == LineEnd.Paragraph);
    }

    GlyphLine NextLine(int start)
    {
        var line = new GlyphLine(start, start, 0, start < _glyphs.Length ? 0 : style.Size, LineEnd.TextEnd);
        GlyphLine? lastBreak = null;
        var pen = 0f;
        for (var i = start; i < _glyphs.Length; i++)
        {
            ref readonly var glyph = ref _glyphs[i];
            ref readonly var run = ref _runs[glyph.Run];
            var end = pen + glyph.Advance - run.Spacing;
            // Without an earlier break, the line ends inside the word. At least one character
            // stays on each line, however narrow the width, or Fill would not advance.
            if (isWrapping && glyph.IsVisible && end > width + Tolerance && IsNewCharacter(i, start))
                return lastBreak ?? line with { Ending = LineEnd.InsideWord };

            // Spaces at the end of a line may hang over the edge.
            pen += glyph.Advance;
            line = line with { End = i + 1, Width = glyph.IsVisible ? end : line.Width, Size = Math.Max(line.Size, run.Size) };

            if (glyph.BreakAfter == LineBreak.Always) return line with { Ending = LineEnd.Paragraph };
            if (glyph.BreakAfter == LineBreak.Allowed) lastBreak = line with { Ending = LineEnd.Space };
            if (glyph.BreakAfter != LineBreak.WithHyphen) continue;
            var hyphenated = line.Width + Fonts.Get(style.Weight).GlyphOf('-').Advance * run.Size;
            // A soft hyphen counts only if the hyphen fits too. With a width of 100, a line of 95
            // and a hyphen of 8, the earlier break remains.
            if (hyphenated <= width + Tolerance) lastBreak = line with { Width = hyphenated, Ending = LineEnd.Hyphen };
        }
        return line;
    }

    /// <summary>Shortens the line to as many characters as fit before an ellipsis.</summary>
    GlyphLine Shorten(int start)
    {
        var ellipsis = Fonts.Get(style.Weight).GlyphOf('…').Advance;
        var line = new GlyphLine(start, start, ellipsis * style.Size, style.Size, LineEnd.Ellipsis);
        var pen = 0f;
        for (var i = start; i < _glyphs.Length && _glyphs[i].BreakAfter != LineBreak.Always; i++)
        {
            ref readonly var glyph = ref _glyphs[i];
            var size = _runs[glyph.Run].Size;
            pen += glyph.Advance;
            var end = pen + ellipsis * size;
            if (end > width + Tolerance && IsNewCharacter(i, start)) break;
            // Spaces move the pen but don't extend the line, so the ellipsis follows a visible
            // glyph.
            if (glyph.IsVisible) line = line with { End = i + 1, Width = end, Size = line.End == start ? size : Math.Max(line.Size, size) };
        }
        return line;
    }

    bool IsNewCharacter(int glyph, int lineStart) => glyph > lineStart && _glyphs[glyph].Start != _glyphs[glyph - 1].Start;
}
