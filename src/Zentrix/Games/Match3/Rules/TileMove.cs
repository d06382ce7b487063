namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>The move of a tile to another cell. New tiles start above the field, in the order in which they fall in.</summary>
public readonly record struct TileMove(Tile Tile, Cell From, Cell To);
