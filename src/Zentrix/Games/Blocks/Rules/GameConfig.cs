using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Games.Blocks.Rules;

/// <summary>The content of the game: its blocks, figures and bonuses, and the points for lines.</summary>
public sealed class GameConfig
{
    public required IReadOnlyList<BlockConfig> BlockConfigs { get; init; }

    public required IReadOnlyList<FigureConfig> FigureConfigs { get; init; }

    public required IReadOnlyList<BonusConfig> BonusConfigs { get; init; }

    /// <summary>The points for each line that a drop clears.</summary>
    public uint DestroyedLinePoints { get; init; }

    /// <summary>Extra points for each line, indexed by the number of lines cleared at once.</summary>
    public required IReadOnlyList<uint> DestroyedLinesBonuses { get; init; }

    /// <summary>How far above the finger a dragged figure or bonus floats, in world units.</summary>
    public float FigureYPositionOffset { get; init; }

    public float SpawnFigureDuration { get; init; }

    public Ease SpawnFigureEase { get; init; } = Ease.OutBack;

    // Called for every cell whenever the preview changes, so it must not allocate.
    public BlockConfig FindBlock(int id)
    {
        for (var i = 0; i < BlockConfigs.Count; i++)
            if (BlockConfigs[i].Id == id) return BlockConfigs[i];
        throw new InvalidOperationException($"There is no block with this id in the config: {id}");
    }

    public BonusConfig FindBonus(BonusType type) => BonusConfigs.First(config => config.Type == type);
}
