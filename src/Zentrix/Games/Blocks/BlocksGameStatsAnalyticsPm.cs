using Velkor.Zentrix.Games.Common;

namespace Velkor.Zentrix.Games.Blocks;

/// <summary>Writes how the game went into the statistics that come with its result.</summary>
public sealed class BlocksGameStatsAnalyticsPm : BaseDisposable
{
    const int LESSONS = 3;

    readonly BlocksCtx _ctx;

    public BlocksGameStatsAnalyticsPm(BlocksCtx ctx)
    {
        _ctx = ctx;
        ctx.Host.isForceExit.Value = false;
        AddUnsafe(ctx.GameState.SubscribeToChanges(state =>
        {
            if (state == GameState.GameOver) FillAnalytics();
        }));
        AddUnsafe(ctx.Host.onExitGame.Subscribe(FillAnalytics));
        if (ctx.Host.tutorialActive.Value) AddUnsafe(ctx.PlacedElements.SubscribeToChanges(TellLesson));
    }

    void TellLesson(int number)
    {
        if (number <= LESSONS) _ctx.Host.analytics.TutorialStep($"core_blocks_square_{number}");
    }

    void FillAnalytics()
    {
        var stats = _ctx.Host.gameStats.Value;
        stats["waves_count"] = _ctx.CurrentWave.Value + 1;
        stats["figures_count"] = _ctx.PlacedElements.Value;
        stats["result"] = _ctx.Host.isForceExit.Value ? "quit" : "end";
    }
}
