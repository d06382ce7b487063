namespace Velkor.Zentrix.Games.Blocks.Rules;

/// <summary>What a cell holds. All that comes after <see cref="Blocked"/> counts towards a full line.</summary>
public enum BlockType
{
    Empty = 0,
    Blocked = 1,
    Simple = 2,
    Diamond = 3,
    Special = 4,
}
