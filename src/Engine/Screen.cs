using System.Numerics;
using Velkor.Engine.Drawing;

namespace Velkor.Engine;

/// <summary>The portrait area in which the game is drawn. Its size in units is fixed; the window only scales it.</summary>
public sealed class Screen
{
    public static readonly Vector2 Size = new(1080, 1920);

    /// <summary>The part without camera cutouts and rounded corners.</summary>
    public Rect SafeArea { get; set; } = new(0, 0, Size.X, Size.Y);

    /// <summary>Physical pixels per unit; pictures are rasterized for this scale.</summary>
    public float PixelScale { get; internal set; } = 1;

    public int TargetFrameRate { get; set; } = 60;

    /// <summary>Disables the screen saver while the game has the focus.</summary>
    public bool StaysAwake { get; set; }
}
