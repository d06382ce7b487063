namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>A block that moves to another cell. New ones start above the field, in the order in which they fall in.</summary>
public readonly record struct BlockMove(Block Block, Cell From, Cell To);
