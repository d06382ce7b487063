using Velkor.Zentrix.Games.Blocks.Combos;
using Velkor.Zentrix.Games.Blocks.Figures;
using Velkor.Zentrix.Games.Blocks.Tutorial;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Blocks;

/// <summary>One game of blocks: puts its parts together.</summary>
sealed class BlocksGame : BaseDisposable
{
    TutorialLogicEntity? _lessons;

    public BlocksGame(GameHost host)
    {
        host.Stage.Own(this);
        Ctx = new BlocksCtx(host);
        host.SetTimeLimit(Ctx.RemoteConfig.GameDurationSeconds);
        Ctx.Scene.FieldView.Init(Ctx.Field, Ctx.Config);
        host.Front.Instantiate(() => new ComboBar(Ctx)).Node.SendToBack();

        AddUnsafe(new FigurePanelEntity(Ctx));
        AddUnsafe(new GamePm(Ctx));
        AddUnsafe(new ComboPm(Ctx));
        AddUnsafe(new BlocksGameStatsAnalyticsPm(Ctx));
        if (host.IsFirstGame) _lessons = AddUnsafe(new TutorialLogicEntity(Ctx, Play));
        else Play();
        App.Sounds.Play(Clips.GameMusic, loop: true, 0.6f);
    }

    public BlocksCtx Ctx { get; }

    void Play()
    {
        _lessons?.Dispose();
        AddUnsafe(new LogicEntity(Ctx));
    }
}
