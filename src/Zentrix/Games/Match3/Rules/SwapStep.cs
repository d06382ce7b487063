namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>Two tiles change places; without a match, they move back.</summary>
public sealed record SwapStep(Cell A, Cell B, bool HasMatch, int MovesLeft) : Step;
