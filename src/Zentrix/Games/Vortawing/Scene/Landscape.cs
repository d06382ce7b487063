using System.Numerics;
using Velkor.Engine.Art;
using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Games.Vortawing.Scene;

/// <summary>A background layer that scrolls endlessly, with parallax.</summary>
sealed class Landscape : Component
{
    const float Width = 1200;

    readonly float _top;
    readonly float _parallax;
    readonly Node[] _tiles;

    /// <param name="top">The upper edge, in screen units from the bottom of the screen.</param>
    /// <param name="parallax">The speed relative to the course: 1 scrolls with it, 0 stands still.</param>
    public Landscape(string name, float top, float parallax)
    {
        (_top, _parallax) = (top, parallax);
        _tiles = [BuildTile(Pictures.Find($"Vortawing/{name}")), BuildTile(Pictures.Find($"Vortawing/{name}"))];
        Stack(_tiles).Fill().Named(name).Add(this);
    }

    public void Follow(float distance)
    {
        var left = -(distance * _parallax % Width);
        for (var i = 0; i < _tiles.Length; i++) _tiles[i].AnchoredPosition = OnPixel(new(left + i * Width, _top));
    }

    // Rounds to whole pixels: aligned pictures are drawn several times faster, and these are large.
    static Vector2 OnPixel(Vector2 position)
    {
        var scale = App.Screen.PixelScale;
        return new Vector2(MathF.Floor(position.X * scale), MathF.Round(position.Y * scale)) / scale;
    }

    // Slightly wider than necessary, so that there are no visible gaps.
    static Node BuildTile(Picture picture)
    {
        var tile = Image(picture).Size(Width + 2, (Width + 2) * picture.Size.Y / picture.Size.X).At(Anchor.BottomLeft);
        tile.Node.Pivot = new(0, 1);
        return tile;
    }
}
