using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Blocks.Bonuses;

/// <summary>Comes down on a column whose blocks rise to meet it.</summary>
public sealed class UfoBonusPm(BlocksCtx ctx, ClearReward reward) : BonusPm(ctx, reward, BonusType.Ufo, Clips.BonusUfo)
{
    protected override Cell StartFor(Cell target) => target with { Y = Field.Side - 1 };

    protected override void Show(Cell target, IReadOnlyList<ClearedBlock> blocks)
    {
        Fly(StartFor(target), target with { Y = 0 });
        foreach (var block in blocks) View.Burst(block.Cell, 0.05f * block.Cell.Y);
    }
}
