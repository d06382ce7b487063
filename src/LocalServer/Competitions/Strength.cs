namespace LocalServer.Competitions;

/// <summary>How good a player's rivals are: what they reach in the game on average.</summary>
static class Strength
{
    /// <summary>They follow the player's scores. Weak players win less often, so that it pays to get better.</summary>
    public static double ForGems(Game game, IEnumerable<long> scores)
    {
        var points = (double)game.TypicalScore;
        foreach (var (games, score) in scores.Index())
        {
            // The first games tell more than later ones.
            var pace = Math.Max(1 / (games + game.Luck), 0.12 / game.Luck);
            points += pace * (score - points);
        }
        points = Math.Max(points, 0.25 * game.TypicalScore);
        return points + 0.2 * Math.Max(0, game.TypicalScore - points);
    }

    /// <summary>They follow what the player has won there, and no score: otherwise it would pay to hold back.</summary>
    public static double ForCash(Game game, double winnings) => game.TypicalScore * Math.Exp(0.3 * winnings);
}
