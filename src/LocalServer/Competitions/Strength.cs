namespace LocalServer.Competitions;

/// <summary>How good a player is, in points. Rivals are about as good, so it must not pay to seem worse.</summary>
static class Strength
{
    // Were it larger, a few games lost on purpose would buy a sure win.
    const double LargestFall = 0.03;

    /// <summary>What the games played so far tell, oldest first.</summary>
    public static double After(IEnumerable<long> scores, double atFirst, Game game) =>
        scores.Aggregate(atFirst, (strength, score) => After(score, strength, game));

    public static double After(double score, double strength, Game game)
    {
        var next = Math.Max(strength + game.StrengthPace * (score - strength), strength * (1 - LargestFall));
        return Math.Clamp(next, game.TypicalScore / 10.0, game.TypicalScore * 10.0);
    }
}
