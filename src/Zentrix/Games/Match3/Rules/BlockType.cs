namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>What a cell holds. From <see cref="Simple"/> on it can be moved, matched and destroyed.</summary>
public enum BlockType
{
    Empty = 0,
    Locked = 1,
    Simple = 2,
    SpecialVerticalRocket = 3,
    SpecialHorizontalRocket = 4,
    SpecialBomb = 5,
    SpecialLightning = 6,
}
