namespace Velkor.Zentrix.Games.Blocks.Rules;

/// <summary>A bonus in a slot. It isn't a record, since two bonuses of the same type must not be equal.</summary>
public sealed class BonusData
{
    public required BonusType Type { get; init; }

    /// <summary>The term of the name that is shown below it.</summary>
    public required string Name { get; init; }

    public required float ScoreMultiplier { get; init; }
}
