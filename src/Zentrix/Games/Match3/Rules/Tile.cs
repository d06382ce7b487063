/*
 * Pairs a color with a type; IsMovable and IsSpecial compare types by order, so the order of
 * TileType's values matters.
 */
namespace Velkor.Zentrix.Games.Match3.Rules;

public readonly record struct Tile(TileColor Color, TileType Type = TileType.Simple)
{
    public static readonly Tile Empty = new(TileColor.Empty, TileType.Empty);
    public static readonly Tile Locked = new(TileColor.Locked, TileType.Locked);

    public bool IsMovable => Type >= TileType.Simple;

    public bool IsSpecial => Type > TileType.Simple;
}
