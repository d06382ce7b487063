namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>The move of a block to another cell. New blocks start above the field, in the order in which they fall in.</summary>
public readonly record struct BlockMove(Block Block, Cell From, Cell To);
