using System.Numerics;

namespace Velkor.Zentrix.Games.Vortawing.Rules;

/// <summary>The template of an obstacle, which can appear many times.</summary>
public sealed record ObstaclePlan(string Name, float Width)
{
    /// <summary>The first stage in which it appears.</summary>
    public int Stage { get; init; }

    /// <summary>True if the obstacle is always placed at the same height.</summary>
    public bool HasFixedHeight { get; init; }

    public IReadOnlyList<RockPlan> Rocks { get; init; } = [];

    public IReadOnlyList<Vector2> Diamonds { get; init; } = [];

    /// <summary>True if collecting all of its diamonds earns a bonus.</summary>
    public bool IsPattern { get; init; }

    public override string ToString() => Name;
}
