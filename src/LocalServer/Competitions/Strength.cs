namespace LocalServer.Competitions;

/// <summary>Follows how good a player is at a game.</summary>
sealed class Strength(Game game)
{
    int _games;

    /// <summary>What the player reaches on average; at first, what everybody does.</summary>
    public double Points { get; private set; } = game.TypicalScore;

    /// <summary>The first games tell more than later ones.</summary>
    /// <param name="largestFall">The part of the points that one game can cost.</param>
    public void Follow(long score, double largestFall = 1)
    {
        var pace = Math.Max(1 / (_games + game.Luck), 0.12 / game.Luck);
        Points = Math.Max(Points + pace * (score - Points), Points * (1 - largestFall));
        _games++;
    }

    public void RiseTo(double points) => Points = Math.Max(Points, points);
}
