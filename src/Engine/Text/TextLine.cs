using SkiaSharp;

namespace Velkor.Engine.Text;

/// <summary>A laid out line: its characters, and where it stands in the text's box (y down).</summary>
public readonly record struct TextLine(int Start, int End, SKRect Bounds);
