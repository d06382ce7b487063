namespace Velkor.Zentrix.Games.Blocks.Rules;

/// <summary>A bonus to be used; two of a kind are still two.</summary>
public sealed class BonusData
{
    public required BonusType Type { get; init; }

    /// <summary>The term of the name below it.</summary>
    public required string Name { get; init; }

    public required float ScoreMultiplier { get; init; }
}
