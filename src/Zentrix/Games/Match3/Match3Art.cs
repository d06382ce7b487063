using Velkor.Engine.Art;
using Velkor.Engine.Drawing;
using Velkor.Zentrix.Games.Match3.Rules;

namespace Velkor.Zentrix.Games.Match3;

static class Match3Art
{
    public static Picture? PictureOf(TileColor color) => color == TileColor.Empty ? null : Find($"{color}");

    /// <summary>The overlay that shows what a special tile does; null for other tiles.</summary>
    public static Picture? MarkOf(TileType type) => type switch
    {
        TileType.SpecialVerticalRocket => Find("vertical-rocket"),
        TileType.SpecialHorizontalRocket => Find("horizontal-rocket"),
        TileType.SpecialBomb => Find("bomb"),
        TileType.SpecialLightning => Find("lightning"),
        _ => null,
    };

    public static Picture PictureOf(BoosterType booster) => Find($"{booster}");

    /// <summary>The color of a tile's light effects.</summary>
    public static Color LightOf(TileColor color) => color switch
    {
        TileColor.Blue => Color.Parse("#5AAEFF"),
        TileColor.Green => Color.Parse("#6BE66A"),
        TileColor.Orange => Color.Parse("#FF9A3C"),
        TileColor.Purple => Color.Parse("#C77BFF"),
        TileColor.Red => Color.Parse("#FF5F6D"),
        TileColor.Yellow => Color.Parse("#FFD94A"),
        _ => Palette.Soft,
    };

    static Picture Find(string name) => Pictures.Find($"Match3/{name.ToLowerInvariant()}");
}
