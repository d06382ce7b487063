using Velkor.Zentrix.Games.Blocks.Bonuses;
using Velkor.Zentrix.Games.Blocks.ClearField;
using Velkor.Zentrix.Games.Blocks.Figures;

namespace Velkor.Zentrix.Games.Blocks;

/// <summary>The rules of normal play.</summary>
public sealed class LogicEntity : BaseDisposable
{
    public LogicEntity(BlocksCtx ctx)
    {
        var reward = AddUnsafe(new ClearReward(ctx));
        AddUnsafe(new FigurePreviewPm(ctx));
        AddUnsafe(new FigurePlacePm(ctx));
        AddUnsafe(new FigureLineDestructionPm(ctx, reward));
        AddUnsafe(new WavesPm(ctx));
        AddUnsafe(new RocketBonusPm(ctx, reward));
        AddUnsafe(new UfoBonusPm(ctx, reward));
        AddUnsafe(new BombBonusPm(ctx, reward));
        AddUnsafe(new ClearFieldPm(ctx));
    }
}
