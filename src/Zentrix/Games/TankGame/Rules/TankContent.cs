namespace Velkor.Zentrix.Games.TankGame.Rules;

/// <summary>
/// The numbers and maps of the game. Speeds are in cells per second, intervals in seconds. The server's <c>Games</c> must know the possible
/// scores before it offers the game.
/// </summary>
public static class TankContent
{
    public const float PlayerSpeed = 3.4f;
    public const float PlayerBulletSpeed = 9;
    public const float EnemyBulletSpeed = 6;
    public const int MaxPlayerBullets = 3;
    public const float ShotInterval = 0.42f;
    public const float QuickShotInterval = 0.18f;

    /// <summary>The number of tanks in reserve at the start.</summary>
    public const int Lives = 2;

    public const int LifeBonus = 250;
    public const int HeartBonus = 500;

    public const float FullFuel = 100;

    /// <summary>Below this amount, the player is warned.</summary>
    public const float LowFuel = 30;

    /// <summary>The fuel consumption, as a share of a full tank.</summary>
    public const float FuelPerSecond = 0.018f;

    /// <summary>The content of a fuel can, as a share of a full tank.</summary>
    public const float FuelInCan = 0.4f;

    public const int MaxCans = 3;
    public const float CanInterval = 7;
    public const int MaxBoosters = 2;
    public const float BoosterInterval = 9;

    public static readonly IReadOnlyList<EnemyKind> Enemies =
    [
        new("Scout", Speed: 1.7f, Hits: 1, Points: 100),
        new("Racer", Speed: 2.8f, Hits: 1, Points: 150),
        new("Brute", Speed: 1.3f, Hits: 3, Points: 300),
    ];

    public static readonly IReadOnlyList<StageData> Stages =
    [
        new(Score: 0, MaxEnemies: 3, [3, 0, 0], Factor: 1, ExtraFuel: 0, Bonus: 0),
        new(Score: 800, MaxEnemies: 4, [3, 1, 0], Factor: 1, ExtraFuel: 0.002f, Bonus: 200),
        new(Score: 2000, MaxEnemies: 5, [2, 2, 1], Factor: 2, ExtraFuel: 0.004f, Bonus: 500),
        new(Score: 5000, MaxEnemies: 6, [2, 2, 2], Factor: 2, ExtraFuel: 0.006f, Bonus: 1000),
        new(Score: 10000, MaxEnemies: 7, [2, 3, 2], Factor: 3, ExtraFuel: 0.008f, Bonus: 2000),
        new(Score: 20000, MaxEnemies: 8, [1, 4, 3], Factor: 4, ExtraFuel: 0.01f, Bonus: 4000),
    ];

    /// <summary>The spawn weight of each booster. There is never more than one of a kind in the arena.</summary>
    public static readonly IReadOnlyList<(PickupKind Kind, int Weight)> Boosters =
        [(PickupKind.Stone, 30), (PickupKind.Shield, 30), (PickupKind.Life, 10), (PickupKind.QuickFire, 30)];

    public static readonly IReadOnlyList<ArenaMap> Maps =
    [
        new(
            ".............",
            ".##.#.f.#.##.",
            ".##.#.#.#.##.",
            ".b..#.#.#..b.",
            ".##...X...##.",
            "....^^.^^....",
            "#f#.^^.^^.#f#",
            "....^^.^^....",
            ".##...b...##.",
            ".##.#.#.#.##.",
            ".f..#.#.#..f.",
            ".##.#...#.##.",
            ".b..........."),
        new(
            ".............",
            ".#.##.#.##.#.",
            ".#f#..#..#f#.",
            ".#.#.###.#.#.",
            "......b......",
            "~~.~~~.~~~.~~",
            "^^.^^^f^^^.^^",
            ".............",
            ".##.#b.b#.##.",
            ".##.##.##.##.",
            ".f...^.^...f.",
            ".#.#.....#.#.",
            ".#.#.....#.#."),
        new(
            ".............",
            ".X.##.#.##.X.",
            "...#..f..#...",
            ".#.#.###.#.#.",
            ".#b..~~~..b#.",
            ".##..~~~..##.",
            ".f.^.....^.f.",
            ".##.##.##.##.",
            ".##.#b.b#.##.",
            "....#.#.#....",
            ".^#.......#^.",
            ".^#.#...#.#^.",
            ".f#.......#f."),
        new(
            ".............",
            ".^^.##.##.^^.",
            ".^f.#...#.f^.",
            "....#.X.#....",
            ".##...b...##.",
            ".#..##.##..#.",
            "...b#~~~#b...",
            ".#..##.##..#.",
            ".##.......##.",
            "....^^f^^....",
            ".X#.^^.^^.#X.",
            ".f#.......#f.",
            "..#.......#.."),
    ];

    public static float SecondsOf(PickupKind boost) => boost switch
    {
        PickupKind.Stone => 15,
        PickupKind.Shield => 12,
        _ => 10,
    };
}
