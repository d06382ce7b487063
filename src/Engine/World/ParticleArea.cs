using System.Numerics;

namespace Velkor.Engine.World;

/// <summary>Where particles appear, around the middle of their node. The default is a single point.</summary>
public readonly record struct ParticleArea
{
    Vector2 HalfSize { get; init; }

    bool IsRound { get; init; }

    public static ParticleArea Circle(float radius) => new() { HalfSize = new(radius), IsRound = true };

    public static ParticleArea Box(float width, float height) => new() { HalfSize = new Vector2(width, height) / 2 };

    /// <summary>A horizontal line.</summary>
    public static ParticleArea Edge(float width) => Box(width, 0);

    internal Vector2 Pick(Random random)
    {
        var (a, b) = (random.NextSingle(), random.NextSingle());
        if (!IsRound) return HalfSize * new Vector2(a * 2 - 1, b * 2 - 1);
        var (sin, cos) = MathF.SinCos(a * MathF.Tau);
        return HalfSize * new Vector2(cos, sin) * MathF.Sqrt(b);
    }
}
