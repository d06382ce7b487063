namespace Velkor.Zentrix.Games.Blocks.Tutorial;

/// <summary>Offers one square a wave, in the middle slot.</summary>
public sealed class TutorialWavesPm : BaseDisposable
{
    const int FIGURE_ID = 6;
    const int Slot = 1;

    /// <summary>Yellow, green, blue.</summary>
    static readonly int[] Colors = [6, 2, 1];

    readonly BlocksCtx _ctx;

    public TutorialWavesPm(BlocksCtx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.OnSpawnNewWaveCalled.Subscribe(SpawnFigures));
        SpawnFigures();
    }

    void SpawnFigures()
    {
        var wave = _ctx.CurrentWave.Value;
        if (wave >= Colors.Length) return;
        var figure = _ctx.Config.FigureConfigs.First(config => config.Id == FIGURE_ID).GetData();
        figure.FillWith(_ctx.Config.FindBlock(Colors[wave]));
        _ctx.OnSpawnNewFigure.Notify(figure, Slot);
    }
}
