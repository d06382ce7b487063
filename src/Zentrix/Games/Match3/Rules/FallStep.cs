namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>Tiles fall into the gaps below them, and new ones follow from above the field.</summary>
public sealed record FallStep(IReadOnlyList<TileMove> Moves) : Step;
