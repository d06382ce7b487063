namespace Velkor.Zentrix.Games.Blocks;

/// <summary>Writes how the game went into the statistics that come with its result.</summary>
public sealed class BlocksGameStatsAnalyticsPm : BaseDisposable
{
    const int LESSONS = 3;

    readonly BlocksCtx _ctx;

    public BlocksGameStatsAnalyticsPm(BlocksCtx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.Host.Leaving.Subscribe(FillAnalytics));
        if (ctx.Host.IsFirstGame) AddUnsafe(ctx.PlacedElements.SubscribeToChanges(TellLesson));
    }

    void TellLesson(int number)
    {
        if (number <= LESSONS) _ctx.Host.Analytics.TutorialStep($"core_blocks_square_{number}");
    }

    void FillAnalytics(bool hasGivenUp)
    {
        var stats = _ctx.Host.Stats;
        stats["waves_count"] = _ctx.CurrentWave.Value + 1;
        stats["figures_count"] = _ctx.PlacedElements.Value;
        stats["result"] = hasGivenUp ? "quit" : "end";
    }
}
