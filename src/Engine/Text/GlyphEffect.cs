using System.Numerics;
using Velkor.Engine.Drawing;

namespace Velkor.Engine.Text;

/// <summary>Moves, turns, scales or colours one glyph; called for each of them whenever the text is drawn.</summary>
public delegate void GlyphEffect(ref DrawnGlyph glyph);

/// <summary>One visible glyph on its way to the canvas. It turns and grows around its middle.</summary>
public record struct DrawnGlyph
{
    /// <summary>Counts the visible glyphs from 0.</summary>
    public int Index { get; internal set; }

    /// <summary>Its first character in the text.</summary>
    public int Character { get; internal set; }

    public Vector2 Offset { get; set; }
    public Vector2 Scale { get; set; }

    /// <summary>In degrees, clockwise.</summary>
    public float Rotation { get; set; }

    public Color Color { get; set; }
}
