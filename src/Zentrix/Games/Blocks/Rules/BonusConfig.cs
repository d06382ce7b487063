using Velkor.Engine.Art;

namespace Velkor.Zentrix.Games.Blocks.Rules;

public sealed class BonusConfig
{
    public required BonusType Type { get; init; }

    /// <summary>The term of the name that is shown below it.</summary>
    public required string BonusName { get; init; }

    public required Picture Sprite { get; init; }

    /// <summary>While the bonus is dragged, marks the cell where its effect would start.</summary>
    public required Picture PreviewSprite { get; init; }

    public float ScoreMultiplier { get; init; } = 1;

    public BonusData GetData() => new() { Type = Type, Name = BonusName, ScoreMultiplier = ScoreMultiplier };
}
