/*
 * Ties a block to its cell; two are equal when both parts are.
 */
namespace Velkor.Zentrix.Games.Match3.Rules;

public readonly record struct PlacedBlock(Cell Cell, Block Block);
