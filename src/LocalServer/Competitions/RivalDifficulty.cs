namespace LocalServer.Competitions;

/// <summary>Calculates the difficulty: the average score of a player's rivals.</summary>
static class RivalDifficulty
{
    /// <summary>Depends on the player's scores. Weak players still win less often, so it pays to improve.</summary>
    public static double ForGems(Game game, IEnumerable<long> scores)
    {
        var average = (double)game.TypicalScore;
        foreach (var (games, score) in scores.Index())
        {
            // An exponential moving average that adapts faster during the first games.
            var weight = Math.Max(1 / (games + game.Randomness), 0.12 / game.Randomness);
            average += weight * (score - average);
        }
        average = Math.Max(average, 0.25 * game.TypicalScore);
        return average + 0.2 * Math.Max(0, game.TypicalScore - average);
    }

    /// <summary>Depends on the player's winnings in the tournament, not on scores; otherwise it would pay to lose on purpose.</summary>
    public static double ForCash(Game game, double winnings) => game.TypicalScore * Math.Exp(0.3 * winnings);
}
