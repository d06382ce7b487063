namespace Velkor.Zentrix.Games.TankGame.Rules;

/// <param name="Speed">In cells a second.</param>
/// <param name="Hits">How many it takes to destroy one.</param>
/// <param name="Points">For each one destroyed in the first stage; later stages multiply them.</param>
public sealed record EnemyKind(string Name, float Speed, int Hits, int Points);
