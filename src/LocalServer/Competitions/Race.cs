namespace LocalServer.Competitions;

/// <summary>The latest of a player's games, and what rivals reach in it: they are about as good.</summary>
/// <param name="cents">What the first place wins.</param>
sealed class Race(Game game, int players, IReadOnlyList<PlayedGame> games, long cents = 0)
{
    // Were it larger, cash games lost on purpose would make the next ones worth more than they cost.
    const double LargestFall = 0.015;

    readonly long _own = games[^1].Score;
    readonly double _strength = cents > 0 ? StrengthForCash(game, games, cents) : StrengthForGems(game, games);

    // Newcomers meet rivals on a bad day: the worst of so many tries counts.
    readonly int _tries = Math.Max(1, 5 - games.Count);

    public long Play(Rival rival, Random luck)
    {
        var score = Enumerable.Range(0, _tries).Min(_ => rival.Play(game, _strength, luck));
        var shown = game.Reachable(Approach(score));
        // Rounded down, the score of a better one could end beside the player's.
        return score > _own ? Math.Max(shown, _own + game.ScoreStep) : shown;
    }

    /// <summary>All games count. Weak players win less often, so that it pays to get better.</summary>
    static double StrengthForGems(Game game, IEnumerable<PlayedGame> games)
    {
        var strength = new Strength(game);
        foreach (var played in games)
            strength.Follow(played.Score);
        var points = Math.Max(strength.Points, 0.25 * game.TypicalScore);
        return points + 0.2 * Math.Max(0, game.TypicalScore - points);
    }

    /// <summary>
    /// A good game makes rivals better, whatever it was played for; a bad one makes them worse only if no less cash was lost with
    /// it. Otherwise it would pay to lose cheap games on purpose.
    /// </summary>
    static double StrengthForCash(Game game, IEnumerable<PlayedGame> games, long cents)
    {
        var (shown, proven) = (new Strength(game), new Strength(game));
        foreach (var played in games)
        {
            shown.Follow(played.Score);
            var isPlayed = played.Score > 0.1 * game.TypicalScore;
            if (isPlayed && played.Cents >= cents)
                proven.Follow(played.Score, LargestFall);
            proven.RiseTo(shown.Points);
        }
        // What falls so slowly lies above the average.
        return 0.82 * Math.Max(proven.Points, 0.7 * game.TypicalScore);
    }

    /// <summary>Brings a score that is close to the player's even closer, so that more races are. Nobody changes places.</summary>
    double Approach(long score)
    {
        if (score == 0 || _own == 0)
            return score;
        var distance = Math.Log((double)score / _own);
        // In small rooms the next score lies further away.
        return _own * Math.Exp(distance * Math.Min(1, 0.15 + Math.Abs(distance) * players / 7));
    }
}
