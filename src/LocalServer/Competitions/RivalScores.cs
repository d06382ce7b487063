namespace LocalServer.Competitions;

/// <summary>Calculates the rivals' scores for the player's latest game.</summary>
/// <param name="scores">All scores of the player in this game type, the latest last.</param>
/// <param name="difficulty">Average score of a typical rival.</param>
sealed class RivalScores(Game game, int roomSize, IReadOnlyList<long> scores, double difficulty)
{
    readonly long _ownScore = scores[^1];

    // The first games are easier: the lowest of several scores counts for each rival.
    readonly int _tries = Math.Max(1, 5 - scores.Count);

    public long Play(Rival rival, Random random)
    {
        var score = Enumerable.Range(0, _tries).Min(_ => rival.Play(game, difficulty, random));
        var adjusted = game.RoundToPossible(Approach(score));
        // Rounding must not turn a better score into a tie.
        return score > _ownScore ? Math.Max(adjusted, _ownScore + game.ScoreStep) : adjusted;
    }

    /// <summary>Moves scores near the player's even closer, for exciting finishes. The order never changes.</summary>
    double Approach(long score)
    {
        if (score == 0 || _ownScore == 0)
            return score;
        var distance = Math.Log((double)score / _ownScore);
        // In small rooms the scores are further apart by nature, so they are moved closer.
        return _ownScore * Math.Exp(distance * Math.Min(1, 0.15 + Math.Abs(distance) * roomSize / 7));
    }
}
