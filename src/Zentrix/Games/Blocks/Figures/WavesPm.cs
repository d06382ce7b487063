using Velkor.Zentrix.Games.Blocks.Rules;

namespace Velkor.Zentrix.Games.Blocks.Figures;

/// <summary>Fills the slots whenever a wave is asked for.</summary>
public sealed class WavesPm : BaseDisposable
{
    readonly BlocksCtx _ctx;
    readonly Waves _waves;

    public WavesPm(BlocksCtx ctx)
    {
        _ctx = ctx;
        _waves = new Waves(ctx.Field, ctx.Config, ctx.RemoteConfig, Random.Shared);
        AddUnsafe(ctx.OnSpawnNewWaveCalled.Subscribe(SpawnFigures));
        SpawnFigures();
    }

    void SpawnFigures()
    {
        var wave = _waves.Next(_ctx.CurrentWave.Value);
        for (var slot = 0; slot < Slots.Count; slot++)
        {
            if (wave.Bonuses[slot] is { } bonus) _ctx.OnSpawnNewBonus.Notify(bonus, slot);
            if (wave.Figures[slot] is { } figure) _ctx.OnSpawnNewFigure.Notify(figure, slot);
        }
    }
}
