namespace Velkor.Zentrix.Games.Blocks.Rules;

/// <summary>The lines that one drop has cleared. Blocks where two lines cross are listed twice.</summary>
public sealed record ClearedLines(int Count, uint Points, IReadOnlyList<ClearedBlock> Blocks);
