using System.Numerics;
using Velkor.Zentrix.Games.Vortawing.Rules;
using static Velkor.Zentrix.Games.Vortawing.Rules.RockPlan;

namespace Velkor.Zentrix.Games.Vortawing;

/// <summary>
/// The physics, obstacles and points of a flight. Lengths are in world units of a hundred screen units. The server's <c>Games</c> validates
/// the scores: check it when you change these numbers.
/// </summary>
public static class VortawingContent
{
    public const float FlightSpeed = 3.8f;
    public const float JumpSpeed = 7.6f;
    public const float Gravity = 20;

    /// <summary>The flyer can't jump above this height, so that it stays on the screen.</summary>
    public const float MaxHeightToJump = 4.6f;

    public const float Ground = -6.6f;

    /// <summary>The distance before the first obstacle.</summary>
    public const float FreeStart = 8.5f;

    public const float SpawnDistance = 16;
    public const float DespawnDistance = 5;

    /// <summary>How far above or below the middle an obstacle can be.</summary>
    public const float HeightRange = 2.1f;

    /// <summary>The number of obstacles between two patterns of diamonds.</summary>
    public const int ObstaclesPerPattern = 4;

    public const float RocketSpeed = 5;

    public const uint DiamondPoints = 10;
    public const uint PatternPoints = 100;

    /// <summary>Seconds between two time bonuses.</summary>
    public const float BonusInterval = 2;

    /// <summary>The points of a time bonus, by seconds since the start.</summary>
    static readonly (float Time, uint Points)[] Bonuses = [(2, 5), (20, 10), (40, 15), (60, 20), (90, 25)];

    public static readonly IReadOnlyList<Stage> Stages =
        [new(100, 1.06f), new(300, 1.12f), new(600, 1.18f), new(1_000, 1.24f), new(1_500, 1.3f), new(2_200, 1.36f), new(3_000, 1.42f), new(4_000, 1.5f)];

    static readonly ObstaclePlan SingleRock = new("SingleRock", 1) { Rocks = [Standing(0.5f)], Diamonds = [new(0.5f, 0)] };

    static readonly ObstaclePlan HangingRock = new("HangingRock", 1) { Rocks = [Hanging(0.5f)], Diamonds = [new(0.5f, 0)] };

    static readonly ObstaclePlan Rocks = new("Rocks", 1) { Rocks = Pair(0.5f) };

    static readonly ObstaclePlan DiamondRocks = new("DiamondRocks", 2)
    {
        Rocks = Pair(1),
        Diamonds = [new(0, 0), new(1, 0.2f), new(2, 0)],
    };

    static readonly ObstaclePlan FlyingRock = new("FlyingRock", 2)
    {
        Stage = 1,
        Rocks = [new(Shape.Boulder, 1, 0) { Swing = 1.2f }],
        Diamonds = [new(1, 3.2f), new(1, -3.2f)],
    };

    static readonly ObstaclePlan InclinedRocks = new("InclinedRocks", 2.5f)
    {
        Stage = 1,
        Rocks = [Standing(1.2f, lean: 14), Hanging(1.2f, lean: 14)],
        Diamonds = [new(1.2f, 0)],
    };

    static readonly ObstaclePlan DoubleRocks = new("DoubleRocks", 4.6f)
    {
        Stage = 2,
        Rocks = [.. Pair(0.5f, -0.7f), .. Pair(4.1f, 0.7f)],
        Diamonds = [new(0.5f, -0.7f), new(4.1f, 0.7f)],
    };

    static readonly ObstaclePlan MovingRock = new("MovingRock", 1)
    {
        Stage = 2,
        Rocks = [.. Pair(0.5f).Select(rock => rock with { Swing = 0.9f })],
    };

    static readonly ObstaclePlan SingleWithDynamicRock = new("SingleWithDynamicRock", 3.4f)
    {
        Stage = 3,
        Rocks = [Standing(0.5f), new(Shape.Boulder, 2.6f, 3.2f) { Swing = 1 }],
        Diamonds = [new(0.5f, 0)],
    };

    /// <summary>
    /// Rockets start off-screen, so that the player sees the warnings first. The diamonds reward the player for passing them.
    /// </summary>
    static readonly ObstaclePlan Rockets = new("Rockets", 14)
    {
        Stage = 3,
        HasFixedHeight = true,
        Rocks = [Rocket(17, 2.6f), Rocket(19.5f, -0.4f), Rocket(22, -3.4f)],
        Diamonds = [new(9, 1), new(10, 1), new(11, 1), new(12, 1)],
    };

    static readonly ObstaclePlan TripleRocks = new("TripleRocks", 8.2f)
    {
        Stage = 4,
        Rocks = [.. Pair(0.5f, 0.8f), .. Pair(4.1f, -0.6f), .. Pair(7.7f, 0.8f)],
        Diamonds = [new(0.5f, 0.8f), new(4.1f, -0.6f), new(7.7f, 0.8f)],
    };

    public static readonly IReadOnlyList<ObstaclePlan> FirstObstacles = [SingleRock, HangingRock, Rocks, DiamondRocks];

    public static readonly IReadOnlyList<ObstaclePlan> Obstacles =
        [Rocks, DiamondRocks, FlyingRock, InclinedRocks, DoubleRocks, MovingRock, SingleWithDynamicRock, Rockets, TripleRocks];

    public static readonly IReadOnlyList<ObstaclePlan> Patterns =
    [
        Pattern("Line", 8, 0, _ => 0),
        Pattern("Wave", 10, 0, x => 1.2f * MathF.Sin(x * 0.9f)),
        Pattern("Hill", 10, 1, x => 2.4f * MathF.Sin(x * 0.43f) - 1.2f),
        Pattern("Hops", 12, 2, x => 1.3f * MathF.Abs(MathF.Sin(x * 1.1f)) - 0.6f),
        Pattern("Stairs", 12, 3, x => 0.6f * MathF.Floor(x / 2) - 1.5f),
    ];

    /// <summary>The gap between two columns that face each other.</summary>
    public static float GapAt(float time) => Math.Max(3.8f, 5.8f - 0.035f * time);

    /// <summary>The distance between two obstacles.</summary>
    public static float DistanceAt(float time) => Math.Max(3.8f, 5.6f - 0.025f * time);

    /// <summary>The speed of moving rocks, in quarter periods per second.</summary>
    public static float SwingSpeedAt(float time) => Math.Min(0.8f + 0.01f * time, 1.6f);

    public static uint BonusAt(float time) => Bonuses.LastOrDefault(bonus => bonus.Time <= time).Points;

    /// <summary>The minimum score of a first game, so that it never ends with 0.</summary>
    public static uint Consolation => Bonuses[0].Points;

    static RockPlan[] Pair(float x, float y = 0) => [Standing(x, y), Hanging(x, y)];

    static RockPlan Rocket(float x, float y) => new(Shape.Rocket, x, y, Degrees: 180);

    static ObstaclePlan Pattern(string name, int diamonds, int stage, Func<float, float> height) => new(name, diamonds * 0.8f)
    {
        Stage = stage,
        IsPattern = true,
        Diamonds = [.. Enumerable.Range(0, diamonds).Select(i => new Vector2(i * 0.8f, height(i * 0.8f)))],
    };
}
