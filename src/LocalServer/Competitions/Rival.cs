namespace LocalServer.Competitions;

/// <summary>A player that the server plays itself.</summary>
/// <param name="Skill">1 is a usual player; twice that scores twice as much.</param>
sealed record Rival(int Number, string Name, string Avatar, double Skill)
{
    public string Id => $"rival-{Number}";

    public long Play(Game game, double strength, Random luck) => game.Reachable(game.Play(strength * Skill, luck));

    /// <summary>A factor around 1: two out of three lie within the width above or below.</summary>
    public static double Spread(double width, Random luck) =>
        Math.Exp(width * 2 * (luck.NextDouble() + luck.NextDouble() + luck.NextDouble() - 1.5));
}
