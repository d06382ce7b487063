namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>The content of a cell. All values from <see cref="Simple"/> on can be moved, matched and destroyed.</summary>
public enum TileType
{
    Empty = 0,
    Locked = 1,
    Simple = 2,
    SpecialVerticalRocket = 3,
    SpecialHorizontalRocket = 4,
    SpecialBomb = 5,
    SpecialLightning = 6,
}
