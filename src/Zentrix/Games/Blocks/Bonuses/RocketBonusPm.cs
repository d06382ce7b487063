using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Blocks.Bonuses;

/// <summary>Flies along a row and takes it with it.</summary>
public sealed class RocketBonusPm(BlocksCtx ctx, ClearReward reward) : BonusPm(ctx, reward, BonusType.Rocket, Clips.BonusRocket)
{
    protected override Cell StartFor(Cell target) => target with { X = 0 };

    protected override void Show(Cell target, IReadOnlyList<ClearedBlock> blocks)
    {
        Fly(StartFor(target), target with { X = Field.Side - 1 });
        foreach (var block in blocks) View.Burst(block.Cell, 0.05f * block.Cell.X);
    }
}
