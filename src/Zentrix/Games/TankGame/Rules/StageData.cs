namespace Velkor.Zentrix.Games.TankGame.Rules;

/// <param name="Score">The points at which it begins.</param>
/// <param name="MostEnemies">How many there are at once.</param>
/// <param name="EnemiesOfKind">How many of each kind, in the order of <see cref="TankContent.Enemies"/>; together at least as many.</param>
/// <param name="Factor">Multiplies the points for enemies.</param>
/// <param name="ExtraFuel">The share of a full tank that each second takes beyond the usual.</param>
/// <param name="Bonus">The points at the end for having come so far.</param>
public sealed record StageData(int Score, int MostEnemies, int[] EnemiesOfKind, int Factor, float ExtraFuel, int Bonus);
