using Velkor.Engine.Drawing;

namespace Velkor.Zentrix.Look;

/// <summary>The colors of the interface: an indigo night, gold for prizes and main actions, teal for gems, coral for warnings.</summary>
public static class Palette
{
    public static readonly Color Deep = Color.Parse("#14103A");
    public static readonly Color Night = Color.Parse("#1D1750");
    public static readonly Color Card = Color.Parse("#2F2580");
    public static readonly Color CardLight = Color.Parse("#40349F");
    public static readonly Color Edge = Color.Parse("#5546C4");
    public static readonly Color Violet = Color.Parse("#8375F0");
    public static readonly Color Soft = Color.Parse("#C3BBFF");
    public static readonly Color White = Color.White;

    public static readonly Color GoldLight = Color.Parse("#FFD75E");
    public static readonly Color Gold = Color.Parse("#FFB627");
    public static readonly Color GoldDark = Color.Parse("#E8890C");
    public static readonly Color OnGold = Color.Parse("#5A2A00");

    public static readonly Color TealLight = Color.Parse("#5FF2D6");
    public static readonly Color Teal = Color.Parse("#1FC8B4");
    public static readonly Color TealDark = Color.Parse("#0E8F8A");

    public static readonly Color CoralLight = Color.Parse("#FF8A7A");
    public static readonly Color Coral = Color.Parse("#FF5A5F");
    public static readonly Color CoralDark = Color.Parse("#C9304A");

    public static readonly Color GreenLight = Color.Parse("#7BE26B");
    public static readonly Color Green = Color.Parse("#35B558");

    /// <summary>Dims the screen below a popup.</summary>
    public static readonly Color Dim = Deep.WithAlpha(0.82f);
}
