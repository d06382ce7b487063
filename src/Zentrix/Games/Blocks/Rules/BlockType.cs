namespace Velkor.Zentrix.Games.Blocks.Rules;

/// <summary>The content of a cell. All values after <see cref="Blocked"/> count toward a full line.</summary>
public enum BlockType
{
    Empty = 0,
    Blocked = 1,
    Simple = 2,
    Diamond = 3,
    Special = 4,
}
