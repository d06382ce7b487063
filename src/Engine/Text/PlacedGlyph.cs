using SkiaSharp;

namespace Velkor.Engine.Text;

/// <summary>A glyph with its position in the text box (y down).</summary>
/// <param name="Origin">The point on the baseline at which it is drawn.</param>
/// <param name="Bounds">As wide as the glyph, and as high as its line.</param>
readonly record struct PlacedGlyph(
    ushort Id, FontFace Face, int Run, int Start, int End, bool IsVisible, SKPoint Origin, SKRect Bounds);
