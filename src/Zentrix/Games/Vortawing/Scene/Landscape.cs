using System.Numerics;
using Velkor.Engine.Art;
using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Games.Vortawing.Scene;

/// <summary>A background layer that scrolls endlessly, with parallax.</summary>
sealed class Landscape : Component
{
    const float Width = 1200;

    readonly float _top;
    readonly float _distance;
    readonly Node[] _tiles;

    /// <param name="top">The upper edge, in screen units from the bottom of the screen.</param>
    /// <param name="distance">The parallax factor: 1 scrolls with the course, 0 stands still.</param>
    public Landscape(string name, float top, float distance)
    {
        (_top, _distance) = (top, distance);
        _tiles = [BuildTile(Pictures.Find($"Vortawing/{name}")), BuildTile(Pictures.Find($"Vortawing/{name}"))];
        Stack(_tiles).Fill().Named(name).Add(this);
    }

    public void Follow(float way)
    {
        var left = -(way * _distance % Width);
        for (var i = 0; i < _tiles.Length; i++) _tiles[i].AnchoredPosition = OnPixel(new(left + i * Width, _top));
    }

    // Rounds to whole pixels: aligned pictures are drawn several times faster, and these are large.
    static Vector2 OnPixel(Vector2 place)
    {
        var scale = App.Screen.PixelScale;
        return new Vector2(MathF.Floor(place.X * scale), MathF.Round(place.Y * scale)) / scale;
    }

    // A hair wider than its place, so that no gap shows.
    static Node BuildTile(Picture picture)
    {
        var tile = Image(picture).Size(Width + 2, (Width + 2) * picture.Size.Y / picture.Size.X).At(Anchor.BottomLeft);
        tile.Node.Pivot = new(0, 1);
        return tile;
    }
}
