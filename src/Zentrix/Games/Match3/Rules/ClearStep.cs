namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>Blocks go, wave after wave; each is worth a point.</summary>
/// <param name="HasExtraMove">A special that was made here has brought one. There are never more than at the start.</param>
public sealed record ClearStep(IReadOnlyList<Blast> Blasts, int MovesLeft, bool HasExtraMove) : Step;
