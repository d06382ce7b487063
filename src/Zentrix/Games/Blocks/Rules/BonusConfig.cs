using Velkor.Engine.Art;

namespace Velkor.Zentrix.Games.Blocks.Rules;

/// <summary>A kind of bonus.</summary>
public sealed class BonusConfig
{
    public required BonusType Type { get; init; }

    /// <summary>The term of the name below it.</summary>
    public required string BonusName { get; init; }

    public required Picture Sprite { get; init; }

    /// <summary>Marks where it starts while it is held over the field.</summary>
    public required Picture PreviewSprite { get; init; }

    public float ScoreMultiplier { get; init; } = 1;

    public BonusData GetData() => new() { Type = Type, Name = BonusName, ScoreMultiplier = ScoreMultiplier };
}
