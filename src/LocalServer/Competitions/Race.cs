namespace LocalServer.Competitions;

/// <summary>The latest of a player's games, and what rivals reach in it.</summary>
/// <param name="scores">What the player has reached in this game and in all before it.</param>
/// <param name="strength">What a usual rival reaches on average.</param>
sealed class Race(Game game, int players, IReadOnlyList<long> scores, double strength)
{
    readonly long _own = scores[^1];

    // Newcomers meet rivals on a bad day: the worst of so many tries counts.
    readonly int _tries = Math.Max(1, 5 - scores.Count);

    public long Play(Rival rival, Random luck)
    {
        var score = Enumerable.Range(0, _tries).Min(_ => rival.Play(game, strength, luck));
        var shown = game.Reachable(Approach(score));
        // Rounded down, the score of a better one could end beside the player's.
        return score > _own ? Math.Max(shown, _own + game.ScoreStep) : shown;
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
