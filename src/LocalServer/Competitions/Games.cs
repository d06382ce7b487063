using LocalServer.Core;

namespace LocalServer.Competitions;

/// <summary>
/// The available games, with their typical and possible scores. These depend on the client's <c>BlocksContent</c>, <c>Match3Content</c> and
/// <c>VortawingContent</c>: change them together.
/// </summary>
static class Games
{
    public static readonly Game Blocks = new("blocks", "Blocks", ClientGameType: "Blocks")
    {
        TypicalScore = 60_000,
        ScoreStep = 10,
        // The random factors, here and in the rival's skill, average slightly above 1. 0.93 compensates for that.
        Play = (averageScore, random) => 0.93 * averageScore * Rival.RandomFactor(0.33, random),
        MaxSeconds = 180,
        // The best simulated players, with two seconds per move, reached 50 t² points after t seconds. The preceding tutorial adds 9,000.
        MaxScore = seconds => 4_000 * seconds + 80 * seconds * seconds,
    };

    public static readonly Game Match3 = new("match3", "Match-3", ClientGameType: "Match3")
    {
        TypicalScore = 500,
        Randomness = 2.5,
        Play = PlayMatch3,
        MaxSeconds = 120,
        // The best simulated players reached 9 points per second. A victory adds up to 1,500, and never came within eight seconds. People
        // may be faster and luckier.
        MaxScore = seconds => 150 + 15 * seconds + (seconds < 5 ? 0 : 1_500),
    };

    public static readonly Game Vortawing = new("vortawing", "Vortawing", ClientGameType: "Vortawing")
    {
        TypicalScore = 800,
        ScoreStep = 5,
        Play = PlayVortawing,
        // The best simulated players reached 33 points per second. The game has no time limit, but they all crashed within seven minutes.
        MaxSeconds = 30 * 60,
        MaxScore = seconds => 50 * seconds,
    };

    static readonly Game[] All = [Blocks, Match3, Vortawing];

    public static Game? Find(string? id) => Array.Find(All, game => game.Id == id);

    public static void AddTo(Api api) => api.Post("game/list", _ => All.Select(game => new
    {
        game.Id,
        game.Name,
        GameType = game.ClientGameType,
        ImageUrl = "",
        TierId = "main",
        game.Gameplay,
    }));

    /// <summary>Lost games score low, won games high, with nothing in between.</summary>
    static double PlayMatch3(double averageScore, Random random)
    {
        // Deciles of 10,000 simulated games.
        double[] lost = [31, 57, 66, 73, 80, 88, 95, 104, 115, 132, 200];
        double[] won = [600, 691, 719, 746, 806, 840, 910, 981, 1_085, 1_235, 1_700];
        const double LostOnAverage = 91;

        // Better players win more often, and with higher scores.
        var skill = Math.Max(1, averageScore / 500);
        var wonOnAverage = 906 + 300 * (skill - 1);
        var hasWon = random.NextDouble() < Math.Clamp((averageScore - LostOnAverage) / (wonOnAverage - LostOnAverage), 0.05, 0.95);
        var quantile = (random.Next(10) + random.NextDouble()) / 10;
        if (!hasWon)
            return Interpolate(lost, quantile);
        // Can exceed the simulated maximum, so that even the best players get equal rivals.
        return Interpolate(won, Math.Pow(quantile, 1 / (skill * skill))) * Math.Max(1, wonOnAverage / won[^1]);
    }

    /// <summary>Most games end early; a few last very long.</summary>
    static double PlayVortawing(double averageScore, Random random)
    {
        // Deciles of 10,000 simulated games, relative to their average.
        double[] relativeScores = [0.01, 0.45, 0.6, 0.73, 0.83, 0.95, 1.07, 1.19, 1.36, 1.61, 2.6];
        return averageScore * Interpolate(relativeScores, random.NextDouble());
    }

    /// <summary>Returns the value at a quantile from 0 to 1, interpolated between the deciles.</summary>
    static double Interpolate(double[] deciles, double quantile)
    {
        var index = Math.Min(9, (int)(10 * quantile));
        return double.Lerp(deciles[index], deciles[index + 1], 10 * quantile - index);
    }
}
