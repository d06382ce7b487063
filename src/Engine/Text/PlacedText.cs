/*
 * Converts wrapped lines into glyph positions and line rectangles within the box. Fill stacks the
 * lines downwards and sets _line and _baseline for each of them before AddLine and its helpers
 * read them. AddLine moves a pen from left to right, hands right-to-left glyphs over in groups,
 * and appends a hyphen or ellipsis if the line ends with one. The scale is applied only here, so a
 * text that shrinks to fit needn't be shaped again.
 */
using System.Numerics;
using SkiaSharp;

namespace Velkor.Engine.Text;

/// <summary>The glyphs of a text with their final positions, line by line.</summary>
sealed class PlacedText(ShapedText text)
{
    float _scale;
    SKRect _line;
    float _baseline;

    public List<PlacedGlyph> Glyphs { get; } = [];
    public List<TextLine> Lines { get; } = [];

    public void Fill(List<GlyphLine> lines, Vector2 size, Vector2 box, TextStyle style, float scale)
    {
        Glyphs.Clear();
        Lines.Clear();
        _scale = scale;
        // Half the value of an alignment (0, 1 or 2) is the share of the free space that lies before the text.
        var top = (box.Y - size.Y) * (int)style.Vertical / 2;
        foreach (var line in lines)
        {
            // In a box of 200, a centred line of 120 starts at 80 * 1 / 2 = 40.
            var left = (box.X - line.Width * scale) * (int)style.Horizontal / 2;
            var fontSize = line.Size * scale;
            _line = SKRect.Create(left, top, line.Width * scale, fontSize * style.LineHeight);
            // Centres the extent from ascent to descent in the line. At font size 20 and line
            // height 1.2, the middle is at 12 and the baseline about 7.27 below it.
            _baseline = _line.MidY + (Fonts.Ascent - Fonts.Descent) / 2 * fontSize;
            AddLine(line, Fonts.Get(style.Weight));
            top = _line.Bottom;
        }
    }

    void AddLine(GlyphLine line, FontFace markFace)
    {
        var glyphs = text.Glyphs;
        // The empty line after a final line break has no glyph and lies at the end of the text.
        var start = line.Start < glyphs.Length ? glyphs[line.Start].Start : text.Length;
        var end = start;
        if (line.End > line.Start)
        {
            // The space or line break between two lines belongs to neither of them.
            var last = glyphs[line.End - 1];
            // A line may also end after a visible dash, which remains part of it.
            end = line.Ending is LineEnd.Space or LineEnd.Paragraph && !last.IsVisible ? last.Start : last.End;
        }
        Lines.Add(new TextLine(start, end, _line));

        var pen = _line.Left;
        for (var i = line.Start; i < line.End;)
            i = text.Runs[glyphs[i].Run].IsRightToLeft ? AddRightToLeft(i, line.End, ref pen) : Add(i, ref pen);
        if (line.Ending == LineEnd.Hyphen) AddMark('-', markFace, line, end, pen);
        if (line.Ending == LineEnd.Ellipsis) AddMark('…', markFace, line, end, pen);
    }

    int Add(int index, ref float pen)
    {
        var glyph = text.Glyphs[index];
        var origin = new SKPoint(pen + glyph.OffsetX * _scale, _baseline + glyph.OffsetY * _scale);
        // The offsets move only the origin; bounds and pen follow the advance.
        var bounds = _line with { Left = pen, Right = pen + glyph.Advance * _scale };
        Glyphs.Add(new PlacedGlyph(
            glyph.Id, text.Runs[glyph.Run].Face, glyph.Run, glyph.Start, glyph.End, glyph.IsVisible, origin, bounds));
        pen = bounds.Right;
        return index + 1;
    }

    /// <summary>Places right-to-left glyphs, up to the next change of direction.</summary>
    int AddRightToLeft(int start, int limit, ref float pen)
    {
        var end = start;
        // The pen first passes the whole group, then x walks back, so that the first glyph in
        // reading order is the rightmost. With the pen at 100 and advances of 10 and 20, the pen
        // moves to 130 and the glyphs start at 120 and 100.
        for (; end < limit && text.Runs[text.Glyphs[end].Run].IsRightToLeft; end++) pen += text.Glyphs[end].Advance * _scale;
        var x = pen;
        for (var i = start; i < end; i++)
        {
            x -= text.Glyphs[i].Advance * _scale;
            // Add moves the pen it is given, so it gets a copy of x.
            var left = x;
            Add(i, ref left);
        }
        return end;
    }

    void AddMark(char mark, FontFace face, GlyphLine line, int position, float pen)
    {
        // The mark takes its size and formatting from the line's last glyph, or from the first one
        // left out if the line has none.
        var run = text.Glyphs[Math.Max(line.Start, line.End - 1)].Run;
        var (id, advance) = face.GlyphOf(mark);
        var bounds = _line with { Left = pen, Right = pen + advance * text.Runs[run].Size * _scale };
        Glyphs.Add(new PlacedGlyph(id, face, run, position, position, true, new SKPoint(pen, _baseline), bounds));
    }
}
