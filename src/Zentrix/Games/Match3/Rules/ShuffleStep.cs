namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>All blocks change places.</summary>
public sealed record ShuffleStep(IReadOnlyList<BlockMove> Moves) : Step;
