namespace LocalServer.Competitions;

/// <summary>A simulated opponent.</summary>
/// <param name="Skill">1 is a usual player; twice that scores twice as much.</param>
sealed record Rival(int Number, string Name, string Avatar, double Skill)
{
    public string Id => $"rival-{Number}";

    public long Play(Game game, double strength, Random luck) => game.Reachable(game.Play(strength * Skill, luck));

    /// <summary>A random factor around 1 with the given relative standard deviation.</summary>
    public static double Spread(double width, Random luck) =>
        Math.Exp(width * 2 * (luck.NextDouble() + luck.NextDouble() + luck.NextDouble() - 1.5));
}
