namespace Velkor.Zentrix.Games.FallingBlocks.Rules;

/// <param name="Score">The score at which the level begins.</param>
/// <param name="Speed">The falling speed, relative to the first level.</param>
/// <param name="Bonus">The factor for the points for quick pieces.</param>
public sealed record Level(int Score, float Speed, int Bonus);
