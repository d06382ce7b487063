using Velkor.Zentrix.Games.Blocks.Combos;
using Velkor.Zentrix.Games.Blocks.Figures;
using Velkor.Zentrix.Games.Blocks.Popups;
using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Games.Blocks.Tutorial;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Blocks;

/// <summary>One game of blocks: puts its parts together.</summary>
public sealed class BlocksGameEntity : BaseDisposable
{
    readonly BlocksCtx _ctx;
    TutorialLogicEntity? _tutorialLogicEntity;

    public BlocksGameEntity(BlocksCtx ctx)
    {
        _ctx = ctx;
        var (host, scene, settings) = (ctx.Host, ctx.Scene, ctx.RemoteConfig);
        ContentCheck.Run(ctx.Config, settings);
        host.overrideGameDurationEvent.Notify(settings.GameDurationSeconds);

        AddUnsafe(new HapticsQueuePm(host.callHaptic, ctx.CallHaptic));
        ctx.Field.Init(ctx.Config.BlockConfigs);
        scene.FieldView.Init(ctx.Field, ctx.Config);
        AddUnsafe(new FigurePanelEntity(ctx));
        scene.TutorialScreen.SetCtx(settings.GameDurationSeconds);
        scene.ComboScreenView.SetCtx(ctx);
        AddUnsafe(new MessagesPm(ctx));
        AddUnsafe(new GamePm(ctx));
        AddUnsafe(new ComboPm(ctx));
        AddUnsafe(new BaseGameStatsAnalyticsPm(new()
        {
            gameStats = host.gameStats,
            gameState = ctx.GameState,
            gameOverTimeLeft = host.gameOverTimeLeft,
            gamePaused = host.gamePaused,
            onExitGame = host.onExitGame,
        }));
        AddUnsafe(new BlocksGameStatsAnalyticsPm(ctx));
        if (host.tutorialActive.Value) _tutorialLogicEntity = AddUnsafe(new TutorialLogicEntity(ctx, SwitchToLogicEntity));
        else AddUnsafe(new LogicEntity(ctx));

        AddUnsafe(host.startGameTrigger.Subscribe(() => host.analytics.TutorialStep("game_start")));
        host.playSound.Notify(new(Clips.GameMusic, false, default, true, 0.6f));
    }

    void SwitchToLogicEntity()
    {
        _tutorialLogicEntity?.Dispose();
        AddUnsafe(new LogicEntity(_ctx));
    }
}
