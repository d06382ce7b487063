using Velkor.Engine.Drawing;

namespace Velkor.Engine.Widgets;

/// <summary>
/// A soft or hard band of color along an edge: <paramref name="Depth"/> is its width, <paramref name="Blur"/> its softness.
/// </summary>
public readonly record struct Shadow(Color Color, float Depth, float Blur = 0)
{
    /// <summary>The distance up to which the shadow is visible.</summary>
    internal float Reach => Color.A > 0 ? Math.Abs(Depth) + Blur * 1.5f : 0;
}
