namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>All tiles change places.</summary>
public sealed record ShuffleStep(IReadOnlyList<TileMove> Moves) : Step;
