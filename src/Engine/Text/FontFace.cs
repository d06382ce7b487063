using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Velkor.Engine.Text;

/// <summary>One font: its outlines for drawing, and its rules for shaping.</summary>
sealed class FontFace
{
    readonly SKFont _font;

    public FontFace(SKTypeface typeface)
    {
        _font = new SKFont(typeface)
        {
            Edging = SKFontEdging.Antialias,
            Hinting = SKFontHinting.None,
            Subpixel = true,
            LinearMetrics = true,
        };
        var face = new Face(typeface.OpenStream(out var index).ToHarfBuzzBlob(), index) { UnitsPerEm = typeface.UnitsPerEm };
        Shaping = new Font(face);
        Shaping.SetFunctionsOpenType();
        Unit = 1f / typeface.UnitsPerEm;
    }

    public Font Shaping { get; }

    /// <summary>The font's design unit, relative to the font size.</summary>
    public float Unit { get; }

    public bool Has(int character) => _font.ContainsGlyph(character);

    /// <summary>The glyph of a single character, and its width relative to the font size.</summary>
    public (ushort Id, float Advance) GlyphOf(char character)
    {
        Shaping.TryGetNominalGlyph(character, out var glyph);
        return ((ushort)glyph, Shaping.GetHorizontalGlyphAdvance(glyph) * Unit);
    }

    public SKFont AtSize(float size)
    {
        _font.Size = size;
        return _font;
    }
}
