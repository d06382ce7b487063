using Velkor.Zentrix.Games.Blocks.Figures;

namespace Velkor.Zentrix.Games.Blocks.Tutorial;

/// <summary>The first game begins with three waves that show how it is played, while the clock stands still.</summary>
public sealed class TutorialLogicEntity : BaseDisposable
{
    const int TUTORIAL_WAVES = 3;
    const int TUTORIAL_WAVES_WITH_HAND = 2;
    const double ScreenDelay = 1.3;

    readonly BlocksCtx _ctx;
    readonly Action _switchToLogicEntity;

    public TutorialLogicEntity(BlocksCtx ctx, Action switchToLogicEntity)
    {
        (_ctx, _switchToLogicEntity) = (ctx, switchToLogicEntity);
        ShowClockAndPause(false);
        AddUnsafe(ctx.Host.HoldClock());
        AddUnsafe(ctx.CurrentWave.SubscribeToChanges(wave =>
        {
            if (wave == TUTORIAL_WAVES) EndPlay();
        }));

        var reward = AddUnsafe(new ClearReward(ctx));
        AddUnsafe(new TutorialFieldPm(ctx));
        AddUnsafe(new TutorialHandPm(ctx, TUTORIAL_WAVES_WITH_HAND));
        AddUnsafe(new TutorialWavesPm(ctx));
        AddUnsafe(new FigurePreviewPm(ctx));
        AddUnsafe(new TutorialFigurePlacePm(ctx));
        AddUnsafe(new FigureLineDestructionPm(ctx, reward));
    }

    // The slots stay empty until normal play fills them.
    void EndPlay()
    {
        _ctx.InputAllowed.Value = false;
        AddUnsafe(App.Clock.Game.After(ScreenDelay, FinishTutorial));
    }

    async void FinishTutorial()
    {
        var screen = new LessonsOverScreen(_ctx.Host.TimeLeft.Value!.Value);
        screen.Node.SetParent(_ctx.Host.Front);
        await screen.Closed;
        _ctx.Host.Analytics.TutorialStep("core_blocks_timer");
        _ctx.Host.EndLessons();
        ShowClockAndPause(true);
        _ctx.InputAllowed.Value = true;
        _switchToLogicEntity();
    }

    void ShowClockAndPause(bool isShown)
    {
        _ctx.Host.Bar.Clock.Active = isShown;
        _ctx.Host.Bar.PauseButton.Node.Active = isShown;
    }
}
