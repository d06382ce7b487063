/*
 * Shapes a RichText with HarfBuzz into glyphs and runs, at the font size before fitting. Shape
 * turns a sprite span into a single glyph; for text, ShapeInBuffer fills the static Buffer and
 * AddBuffer copies the result, which must happen before the next shaping overwrites it. A span
 * whose font lacks a character is shaped again in parts, each with its own font. Glyphs refer to
 * their run by index, so a run is added before its glyphs. All instances share the buffer, so they
 * must not shape at the same time.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using HarfBuzzSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Velkor.Engine.Text;

/// <summary>The glyphs of a text in reading order, before it is wrapped into lines.</summary>
sealed class ShapedText
{
    static readonly Buffer Buffer = new();
    static readonly Feature[] TabularFigures = [new(new Tag('t', 'n', 'u', 'm'))];

    readonly List<Glyph> _glyphs = [];
    readonly List<GlyphRun> _runs = [];
    string _text = "";
    TextStyle _style;

    public int Length => _text.Length;
    public ReadOnlySpan<Glyph> Glyphs => CollectionsMarshal.AsSpan(_glyphs);
    public ReadOnlySpan<GlyphRun> Runs => CollectionsMarshal.AsSpan(_runs);

    public void Shape(RichText text, TextStyle style, SpriteSet? sprites)
    {
        _glyphs.Clear();
        _runs.Clear();
        _text = text.Characters;
        _style = style;
        foreach (var span in text.Spans)
        {
            var face = Fonts.Get(span.IsBold ? FontWeight.Bold : style.Weight);
            // Markup can push the size out of range: "-30" at a style size of 20 gives -10, which
            // becomes 1.
            var size = Math.Clamp(style.Size * span.SizeScale + span.SizeExtra, 1, 1000);
            var run = new GlyphRun(face, size, style.LetterSpacing * size, span);
            if (span.Sprite is { } number) AddSprite(run with { Sprite = sprites?[number] });
            else AddText(run, span.Start, span.End);
        }
    }

    /// <summary>
    /// A sprite that isn't in the set still gets a glyph, invisible and without width, so that its
    /// character has a position.
    /// </summary>
    void AddSprite(GlyphRun run)
    {
        _runs.Add(run);
        _glyphs.Add(new Glyph
        {
            Run = _runs.Count - 1,
            Start = run.Span.Start,
            End = run.Span.End,
            IsVisible = run.Sprite is not null,
            Advance = run.Sprite is null ? 0 : run.Sprite.Width * run.Size + run.Spacing,
        });
    }

    void AddText(GlyphRun run, int start, int end)
    {
        if (start == end) return;
        if (ShapeInBuffer(run.Face, start, end)) AddBuffer(run, end);
        else AddWithFallbackFonts(run, start, end);
    }

    // Splits the text where the font changes. Spaces between words in a fallback font stay with these words, because right-to-left words
    // come out in order only if they are shaped together.
    void AddWithFallbackFonts(GlyphRun run, int start, int end)
    {
        while (start < end)
        {
            var face = FaceFor(start, run.Face);
            var stop = start + ElementLength(start);
            for (var next = stop; next < end; next += ElementLength(next))
            {
                // Skipping a space leaves stop where it is. The space joins this part only if a
                // later character in the same font moves stop past it; otherwise the next part
                // begins with it.
                if (face != run.Face && char.IsWhiteSpace(_text[next])) continue;
                if (FaceFor(next, run.Face) != face) break;
                stop = next + ElementLength(next);
            }
            // The result doesn't matter here: the buffer is filled either way, and AddGlyph shows
            // a box for what is still missing.
            ShapeInBuffer(face, start, stop);
            AddBuffer(run with { Face = face }, stop);
            start = stop;
        }
    }

    /// <summary>
    /// Steps over whole text elements, so that an emoji made of several characters isn't split
    /// between fonts.
    /// </summary>
    int ElementLength(int start) => StringInfo.GetNextTextElementLength(_text, start);

    FontFace FaceFor(int index, FontFace preferred)
    {
        // Half a surrogate pair and control characters need no glyph of their own, so no system
        // font is searched for them.
        if (!Rune.TryGetRuneAt(_text, index, out var rune) || IsControl(_text[index]) || preferred.Has(rune.Value)) return preferred;
        return Fonts.FindFallback(rune.Value) ?? preferred;
    }

    /// <summary>Returns false if the font lacks a character.</summary>
    bool ShapeInBuffer(FontFace face, int start, int end)
    {
        Buffer.ClearContents();
        // Passing the whole text with a range makes the clusters indices into _text, on which the
        // methods below rely.
        Buffer.AddUtf16(_text, start, end - start);
        // Sets the direction and script from the characters; AddBuffer reads the direction.
        Buffer.GuessSegmentProperties();
        face.Shaping.Shape(Buffer, _style.HasTabularDigits ? TabularFigures : []);
        foreach (var info in Buffer.GetGlyphInfoSpan())
            if (info.Codepoint == 0 && !IsControl(_text[(int)info.Cluster])) return false;
        return true;
    }

    void AddBuffer(GlyphRun run, int end)
    {
        // HarfBuzz returns right-to-left glyphs in visual order. The flag lets PlacedText lay them
        // out from the right again.
        run = run with { IsRightToLeft = Buffer.Direction == Direction.RightToLeft };
        if (run.IsRightToLeft) Buffer.Reverse(); // back into reading order
        _runs.Add(run);

        var infos = Buffer.GetGlyphInfoSpan();
        var positions = Buffer.GetGlyphPositionSpan();
        for (var i = 0; i < infos.Length; i++)
        {
            // Finds the end of the glyphs that share a cluster; only the last of them carries the
            // spacing and the line break. For clusters 0, 0, 2 and an end of 3, the first two
            // glyphs both cover characters 0 to 2, and the third covers 2 to 3.
            var next = i + 1;
            while (next < infos.Length && infos[next].Cluster == infos[i].Cluster) next++;
            var isLast = next == i + 1;
            if (infos[i].Codepoint == 0 && !isLast) continue; // one box is enough for an emoji that consists of several characters

            var stop = next < infos.Length ? (int)infos[next].Cluster : end;
            AddGlyph(run, infos[i], positions[i], stop, isLast);
        }
    }

    void AddGlyph(GlyphRun run, GlyphInfo info, GlyphPosition position, int end, bool isLast)
    {
        var start = (int)info.Cluster;
        var isControl = IsControl(_text[start]);
        var scale = run.Face.Unit * run.Size;
        // Both cases give an advance relative to the font size, hence the multiplication by
        // run.Size below.
        var (id, advance) = info.Codepoint == 0
            ? run.Face.GlyphOf('□')
            : ((ushort)info.Codepoint, position.XAdvance * run.Face.Unit);
        // Fonts measure y upwards and the canvas downwards, so the vertical offset changes its
        // sign.
        _glyphs.Add(new Glyph
        {
            Id = id,
            IsVisible = !isControl && !char.IsWhiteSpace(_text[start]),
            BreakAfter = isLast ? LineBreaks.After(_text, end - 1) : LineBreak.Never,
            Run = _runs.Count - 1,
            Start = start,
            End = end,
            Advance = isControl ? 0 : advance * run.Size + (isLast ? run.Spacing : 0),
            OffsetX = position.XOffset * scale,
            OffsetY = -position.YOffset * scale,
        });
    }

    // Line breaks, soft hyphens and similar characters have no width.
    static bool IsControl(char character) => char.IsControl(character) || character == '\u00AD';
}
