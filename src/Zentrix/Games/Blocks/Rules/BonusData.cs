namespace Velkor.Zentrix.Games.Blocks.Rules;

/// <summary>A bonus in a slot. Not a record: two bonuses of the same type aren't equal.</summary>
public sealed class BonusData
{
    public required BonusType Type { get; init; }

    /// <summary>The term of the name that is shown below it.</summary>
    public required string Name { get; init; }

    public required float ScoreMultiplier { get; init; }
}
