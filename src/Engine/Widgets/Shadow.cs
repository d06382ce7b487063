using Velkor.Engine.Drawing;

namespace Velkor.Engine.Widgets;

/// <summary>A soft or hard band of colour along an edge: <paramref name="Depth"/> says how far it reaches, <paramref name="Blur"/> how soft it ends.</summary>
public readonly record struct Shadow(Color Color, float Depth, float Blur = 0)
{
    /// <summary>How far anything of it can be seen.</summary>
    internal float Reach => Color.A > 0 ? Math.Abs(Depth) + Blur * 1.5f : 0;
}
