namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>Tiles of the same color match. A special tile has the color of the match that created it.</summary>
public enum TileColor
{
    Empty = 0,
    Blue = 1,
    Green = 2,
    Orange = 3,
    Purple = 4,
    Red = 5,
    Yellow = 6,
    Locked = 7,
}
