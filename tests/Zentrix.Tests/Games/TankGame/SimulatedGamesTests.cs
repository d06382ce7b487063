/*
 * Lets TankBot play two battles from one seed and compares their outcomes, which would expose any
 * randomness that the seed doesn't control.
 */
using Velkor.Zentrix.Games.TankGame.Rules;

namespace Zentrix.Tests.Games.TankGame;

public sealed class SimulatedGamesTests
{
    [Fact]
    public void The_same_seed_gives_the_same_game()
    {
        var (first, second) = (TankBot.Play(7), TankBot.Play(7));
        Assert.Equal((first.Score, first.Defeat, first.EnemiesDestroyed), (second.Score, second.Defeat, second.EnemiesDestroyed));
        // The battle must have ended by a real defeat.
        Assert.NotEqual(DefeatReason.GaveUp, first.Defeat);
    }
}
