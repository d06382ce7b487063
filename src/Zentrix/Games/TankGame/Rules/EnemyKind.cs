namespace Velkor.Zentrix.Games.TankGame.Rules;

/// <param name="Speed">In cells per second.</param>
/// <param name="Hits">The number of hits that destroy a tank.</param>
/// <param name="Points">The points for destroying a tank in the first stage; later stages multiply them.</param>
public sealed record EnemyKind(string Name, float Speed, int Hits, int Points);
