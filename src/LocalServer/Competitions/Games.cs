using LocalServer.Core;

namespace LocalServer.Competitions;

/// <summary>
/// The games on offer, and which scores are likely and possible in them. These follow from the client's <c>BlocksContent</c>,
/// <c>Match3Content</c> and <c>VortawingContent</c>: whoever changes one looks at the other.
/// </summary>
static class Games
{
    public static readonly Game Blocks = new("blocks", "Blocks", Scene: "Blocks")
    {
        TypicalScore = 60_000,
        ScoreStep = 10,
        Play = (strength, luck) => 0.93 * strength * Rival.Spread(0.33, luck),
        Length = 180,
        // The best simulated planners, two seconds a drop, came to 50 t²; the lessons of a first game pay 9,000 before.
        MostPoints = time => 4_000 * time + 80 * time * time,
    };

    public static readonly Game Match3 = new("match3", "Match-3", Scene: "Match3")
    {
        TypicalScore = 500,
        Luck = 2.5,
        Play = PlayMatch3,
        Length = 120,
        // The best simulated planners came to 9 a second, and a victory pays up to 1,500 more: none had it before eight seconds. People
        // may be quicker, and luckier with the first swaps.
        MostPoints = time => 150 + 15 * time + (time < 5 ? 0 : 1_500),
    };

    public static readonly Game Vortawing = new("vortawing", "Vortawing", Scene: "Vortawing")
    {
        TypicalScore = 800,
        ScoreStep = 5,
        Play = PlayVortawing,
        // The best simulated pilots came to 33 a second. Nothing ends their game but a crash, and all had one within seven minutes.
        Length = 30 * 60,
        MostPoints = time => 50 * time,
    };

    static readonly Game[] All = [Blocks, Match3, Vortawing];

    public static Game? Find(string? id) => Array.Find(All, game => game.Id == id);

    public static void AddTo(Api api) => api.Post("game/list", _ => All.Select(game => new
    {
        game.Id,
        game.Name,
        GameType = game.Scene,
        ImageUrl = "",
        TierId = "main",
        game.Gameplay,
    }));

    /// <summary>A game is lost with few points or won with many, and nothing lies between.</summary>
    static double PlayMatch3(double strength, Random luck)
    {
        // The tenths of ten thousand simulated games.
        double[] lost = [31, 57, 66, 73, 80, 88, 95, 104, 115, 132, 200];
        double[] won = [600, 691, 719, 746, 806, 840, 910, 981, 1_085, 1_235, 1_700];
        const double LostOnAverage = 91;

        // The better players win more often, and higher.
        var skill = Math.Max(1, strength / 500);
        var wonOnAverage = 906 + 300 * (skill - 1);
        var hasWon = luck.NextDouble() < Math.Clamp((strength - LostOnAverage) / (wonOnAverage - LostOnAverage), 0.05, 0.95);
        var place = (luck.Next(10) + luck.NextDouble()) / 10;
        if (!hasWon)
            return At(lost, place);
        // Nobody may be so good that no rival ever gets there.
        return At(won, Math.Pow(place, 1 / (skill * skill))) * Math.Max(1, wonOnAverage / won[^1]);
    }

    /// <summary>Most flights end early, and a few go on and on.</summary>
    static double PlayVortawing(double strength, Random luck)
    {
        // The tenths of ten thousand simulated games, against their average.
        double[] shares = [0.01, 0.45, 0.6, 0.73, 0.83, 0.95, 1.07, 1.19, 1.36, 1.61, 2.6];
        return strength * At(shares, luck.NextDouble());
    }

    /// <summary>The score at a place from 0 to 1, between the tenths of all.</summary>
    static double At(double[] tenths, double place)
    {
        var tenth = Math.Min(9, (int)(10 * place));
        return double.Lerp(tenths[tenth], tenths[tenth + 1], 10 * place - tenth);
    }
}
