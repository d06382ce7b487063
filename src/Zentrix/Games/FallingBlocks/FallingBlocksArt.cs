using Velkor.Engine.Art;
using Velkor.Engine.Drawing;
using Velkor.Zentrix.Games.FallingBlocks.Rules;

namespace Velkor.Zentrix.Games.FallingBlocks;

/// <summary>The colours of levels and pieces.</summary>
static class FallingBlocksArt
{
    static readonly Color[] Colors =
        [Palette.Violet, Palette.Teal, Palette.GreenLight, Palette.GoldLight, Palette.GoldDark, Palette.Coral, Palette.White];

    public static Color ColorOf(int level) => Colors[level];

    public static Picture PictureOf(PieceKind kind) => Pictures.Find($"Blocks/{kind.Color}");
}
