using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Blocks.Bonuses;

/// <summary>Blows up where it is.</summary>
public sealed class BombBonusPm(BlocksCtx ctx, ClearReward reward) : BonusPm(ctx, reward, BonusType.Bomb, Clips.BonusBomb)
{
    protected override Cell StartFor(Cell target) => target;

    protected override void Show(Cell target, IReadOnlyList<ClearedBlock> blocks)
    {
        Explode(target);
        foreach (var block in blocks) View.Burst(block.Cell);
    }
}
