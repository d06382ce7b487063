using Velkor.Zentrix.Games.Blocks.Rules;

namespace Velkor.Zentrix.Games.Blocks.Tutorial;

/// <summary>Prepares the field so that the one figure of a wave completes its lines.</summary>
public sealed class TutorialFieldPm : BaseDisposable
{
    const double Delay = 0.1;

    /// <summary>The fields from their top rows down, by ids of blocks; the figure goes into the hole in the middle.</summary>
    static readonly string[][] WavesBlocks =
    [
        [
            "...55...",
            "...33...",
            "...11...",
            "........",
            "........",
            "...22...",
            "...44...",
            "...66...",
        ],
        [
            "........",
            "........",
            "........",
            "642..135",
            "642..135",
            "........",
            "........",
            "........",
        ],
        [
            "...66...",
            "...66...",
            "...66...",
            "555..555",
            "555..555",
            "...66...",
            "...66...",
            "...66...",
        ],
    ];

    readonly BlocksCtx _ctx;

    public TutorialFieldPm(BlocksCtx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.CurrentWave.Subscribe(wave => AddUnsafe(App.Clock.Game.After(Delay, () => SetWaveBlocks(wave)))));
    }

    void SetWaveBlocks(int wave)
    {
        if (wave >= WavesBlocks.Length) return;
        foreach (var block in _ctx.Field.BlocksData)
        {
            var id = WavesBlocks[wave][Field.Side - 1 - block.MatrixPosition.Y][block.MatrixPosition.X];
            if (id == '.') continue;
            (block.Id, block.Type) = (id - '0', BlockType.Simple);
            _ctx.Scene.FieldView[block.MatrixPosition].Appear(_ctx.Config.FindBlock(block.Id).Sprite);
        }
    }
}
