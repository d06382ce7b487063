using System.Numerics;

namespace Velkor.Engine.World;

/// <summary>Where particles appear, around the middle of their node. The default is a single point.</summary>
public readonly record struct ParticleArea
{
    Vector2 Size { get; init; }

    bool IsRound { get; init; }

    public static ParticleArea Circle(float radius) => new() { Size = new(radius), IsRound = true };

    public static ParticleArea Box(float width, float height) => new() { Size = new Vector2(width, height) / 2 };

    /// <summary>A horizontal line.</summary>
    public static ParticleArea Edge(float width) => Box(width, 0);

    internal Vector2 Pick(Random random)
    {
        var (a, b) = (random.NextSingle(), random.NextSingle());
        if (!IsRound) return Size * new Vector2(a * 2 - 1, b * 2 - 1);
        var (sin, cos) = MathF.SinCos(a * MathF.Tau);
        return Size * new Vector2(cos, sin) * MathF.Sqrt(b);
    }
}
