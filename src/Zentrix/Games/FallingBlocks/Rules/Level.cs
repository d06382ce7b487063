namespace Velkor.Zentrix.Games.FallingBlocks.Rules;

/// <param name="Score">The score at which it begins.</param>
/// <param name="Speed">How much faster than in the first level pieces fall.</param>
/// <param name="Bonus">Multiplies the points for quick pieces.</param>
public sealed record Level(int Score, float Speed, int Bonus);
