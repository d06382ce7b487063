namespace LocalServer.Competitions;

/// <summary>A simulated player.</summary>
/// <param name="Skill">A factor for the scores; 1 is an average player.</param>
sealed record Rival(int Number, string Name, string Avatar, double Skill)
{
    public string Id => $"rival-{Number}";

    public long Play(Game game, double difficulty, Random random) => game.RoundToPossible(game.Play(difficulty * Skill, random));

    /// <summary>A random factor around 1 with the given relative standard deviation.</summary>
    public static double RandomFactor(double deviation, Random random) =>
        Math.Exp(deviation * 2 * (random.NextDouble() + random.NextDouble() + random.NextDouble() - 1.5));
}
