namespace Velkor.Zentrix.Games.TankGame.Rules;

/// <param name="Score">The score at which the stage begins.</param>
/// <param name="MaxEnemies">The maximum number of enemies at once.</param>
/// <param name="EnemiesOfKind">The limit for each kind, in the order of <see cref="TankContent.Enemies"/>. Their sum is at least
/// MaxEnemies.</param>
/// <param name="Factor">The factor for the points for enemies.</param>
/// <param name="ExtraFuel">Additional fuel consumption per second, as a share of a full tank.</param>
/// <param name="Bonus">Extra points at the end for reaching this stage.</param>
public sealed record StageData(int Score, int MaxEnemies, int[] EnemiesOfKind, int Factor, float ExtraFuel, int Bonus);
