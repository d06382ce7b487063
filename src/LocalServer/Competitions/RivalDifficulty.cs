namespace LocalServer.Competitions;

/// <summary>The difficulty: how many points a player's rivals reach on average.</summary>
static class RivalDifficulty
{
    /// <summary>Depends on the player's scores. Weak players still win less often, so it pays to improve.</summary>
    public static double ForGems(Game game, IEnumerable<long> scores)
    {
        var points = (double)game.TypicalScore;
        foreach (var (games, score) in scores.Index())
        {
            // The first games have more weight than later ones.
            var pace = Math.Max(1 / (games + game.Randomness), 0.12 / game.Randomness);
            points += pace * (score - points);
        }
        points = Math.Max(points, 0.25 * game.TypicalScore);
        return points + 0.2 * Math.Max(0, game.TypicalScore - points);
    }

    /// <summary>Depends on the player's winnings in the tournament, not on scores; otherwise it would pay to lose on purpose.</summary>
    public static double ForCash(Game game, double winnings) => game.TypicalScore * Math.Exp(0.3 * winnings);
}
