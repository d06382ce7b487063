namespace Velkor.Zentrix.Games.Blocks.Rules;

/// <summary>A cell that was cleared, and its former content.</summary>
public readonly record struct ClearedBlock(Cell Cell, BlockType Type);
