/*
 * Keeps a tile with its cell, since removal overwrites the field's copy.
 */
namespace Velkor.Zentrix.Games.Match3.Rules;

public readonly record struct PlacedTile(Cell Cell, Tile Tile);
