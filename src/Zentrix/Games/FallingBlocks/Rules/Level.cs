namespace Velkor.Zentrix.Games.FallingBlocks.Rules;

/// <param name="Score">From which on it is played.</param>
/// <param name="Speed">How much faster than in the first level pieces fall.</param>
/// <param name="Bonus">Multiplies what quick pieces earn.</param>
public sealed record Level(int Score, float Speed, int Bonus);
