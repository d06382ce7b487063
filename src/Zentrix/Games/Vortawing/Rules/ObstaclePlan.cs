using System.Numerics;

namespace Velkor.Zentrix.Games.Vortawing.Rules;

/// <summary>A stretch of the course that can come again and again.</summary>
public sealed record ObstaclePlan(string Name, float Width)
{
    /// <summary>It doesn't come before this one.</summary>
    public int Stage { get; init; }

    /// <summary>It always lies at the same height.</summary>
    public bool IsLevel { get; init; }

    public IReadOnlyList<RockPlan> Rocks { get; init; } = [];

    public IReadOnlyList<Vector2> Diamonds { get; init; } = [];

    /// <summary>Who collects all of its diamonds is rewarded.</summary>
    public bool IsPattern { get; init; }

    public override string ToString() => Name;
}
