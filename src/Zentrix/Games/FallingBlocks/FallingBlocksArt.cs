using Velkor.Engine.Art;
using Velkor.Engine.Drawing;
using Velkor.Zentrix.Games.FallingBlocks.Rules;

namespace Velkor.Zentrix.Games.FallingBlocks;

static class FallingBlocksArt
{
    static readonly Color[] Colors =
        [Palette.Violet, Palette.Teal, Palette.GreenLight, Palette.GoldLight, Palette.GoldDark, Palette.Coral, Palette.White];

    public static Color ColorOf(int level) => Colors[level];

    public static Color ColorOf(PieceKind kind) => kind.Color switch
    {
        "teal" => Palette.TealLight,
        "yellow" => Palette.GoldLight,
        "velvet" => Palette.Violet,
        "green" => Palette.GreenLight,
        "red" => Palette.CoralLight,
        "blue" => Color.Parse("#6DB8FF"),
        _ => Palette.Gold,
    };

    public static Picture PictureOf(PieceKind kind) => Pictures.Find($"Blocks/{kind.Color}");
}
