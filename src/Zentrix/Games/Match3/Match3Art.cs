using Velkor.Engine.Art;
using Velkor.Engine.Drawing;
using Velkor.Zentrix.Games.Match3.Rules;

namespace Velkor.Zentrix.Games.Match3;

static class Match3Art
{
    public static Picture? PictureOf(BlockColor color) => color == BlockColor.Empty ? null : Find($"{color}");

    /// <summary>The overlay that shows what a special block does; null for other blocks.</summary>
    public static Picture? MarkOf(BlockType type) => type switch
    {
        BlockType.SpecialVerticalRocket => Find("vertical-rocket"),
        BlockType.SpecialHorizontalRocket => Find("horizontal-rocket"),
        BlockType.SpecialBomb => Find("bomb"),
        BlockType.SpecialLightning => Find("lightning"),
        _ => null,
    };

    public static Picture PictureOf(BoosterType booster) => Find($"{booster}");

    /// <summary>The color of a block's light effects.</summary>
    public static Color LightOf(BlockColor color) => color switch
    {
        BlockColor.Blue => Color.Parse("#5AAEFF"),
        BlockColor.Green => Color.Parse("#6BE66A"),
        BlockColor.Orange => Color.Parse("#FF9A3C"),
        BlockColor.Purple => Color.Parse("#C77BFF"),
        BlockColor.Red => Color.Parse("#FF5F6D"),
        BlockColor.Yellow => Color.Parse("#FFD94A"),
        _ => Palette.Soft,
    };

    static Picture Find(string name) => Pictures.Find($"Match3/{name.ToLowerInvariant()}");
}
