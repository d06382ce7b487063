namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>Blasts remove tiles. Each tile is worth a point.</summary>
/// <param name="HasExtraMove">Whether a special tile created here has added a move. There are never more moves than at the start.</param>
public sealed record ClearStep(IReadOnlyList<Blast> Blasts, int MovesLeft, bool HasExtraMove) : Step;
