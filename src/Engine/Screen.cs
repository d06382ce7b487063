using System.Numerics;
using Velkor.Engine.Drawing;

namespace Velkor.Engine;

/// <summary>The portrait area that the game is drawn in. It always counts the same units; the window only scales it.</summary>
public sealed class Screen
{
    public static readonly Vector2 Size = new(1080, 1920);

    /// <summary>The part free of cut-outs and rounded corners.</summary>
    public Rect SafeArea { get; set; } = new(0, 0, Size.X, Size.Y);

    /// <summary>Physical pixels per unit; pictures are rasterised for this scale.</summary>
    public float PixelScale { get; internal set; } = 1;

    /// <summary>How many frames the window shows in a second.</summary>
    public int TargetFrameRate { get; set; } = 60;

    /// <summary>Disables the screen saver while the game has the focus.</summary>
    public bool StaysAwake { get; set; }
}
