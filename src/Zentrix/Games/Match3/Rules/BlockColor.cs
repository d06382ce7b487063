namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>Blocks of one colour match. A special keeps the colour that it was made from.</summary>
public enum BlockColor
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
