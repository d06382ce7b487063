using SkiaSharp;

namespace Velkor.Engine.Text;

/// <summary>A line of a laid-out text: its range of characters, and its bounds in the text box (y down).</summary>
public readonly record struct TextLine(int Start, int End, SKRect Bounds);
