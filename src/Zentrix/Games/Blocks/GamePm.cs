using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Games.Common;

namespace Velkor.Zentrix.Games.Blocks;

/// <summary>The referee: the first drop starts the game, used slots bring the next wave, and the end comes without time or room.</summary>
public sealed class GamePm : BaseDisposable
{
    const double CHECK_DELAY = 0.1;
    const string GAME_OVER_TIME_OVER_TERM = "Blocks/GameOver.Time";
    const string GAME_OVER_NO_PLACE_MESSAGE = "Blocks/GameOver.NoPlace";

    readonly BlocksCtx _ctx;
    readonly Slots _slots = new();

    public GamePm(BlocksCtx ctx)
    {
        _ctx = ctx;
        ctx.Host.TimeIsUp = () => OnGameOver(GAME_OVER_TIME_OVER_TERM);
        AddUnsafe(ctx.OnSpawnNewFigure.Subscribe(_slots.Put));
        AddUnsafe(ctx.OnSpawnNewBonus.Subscribe(_slots.Put));
        AddUnsafe(ctx.OnPlaceFigureSuccess.Subscribe((view, success) =>
        {
            if (success && _slots.Take(view.FigureData)) OnElementUsed();
        }));
        AddUnsafe(ctx.OnPlaceBonusSuccess.Subscribe((view, success) =>
        {
            if (success && _slots.Take(view.BonusData)) OnElementUsed();
        }));
    }

    bool IsOver => _ctx.GameState.Value == GameState.GameOver;

    void OnElementUsed()
    {
        if (_ctx.GameState.Value == GameState.Start)
        {
            _ctx.GameState.Value = GameState.Action;
            _ctx.Host.Start();
            _ctx.Host.Analytics.TutorialStep("game_start");
        }

        _ctx.PlacedElements.Value++;
        AddUnsafe(App.Clock.Game.After(CHECK_DELAY, Check));
    }

    void Check()
    {
        if (IsOver) return;
        if (_slots.AreEmpty)
        {
            _ctx.CurrentWave.Value++;
            _ctx.OnSpawnNewWaveCalled.Notify();
        }

        // While the field is being cleared it is full, but not for long.
        if (_ctx.InputAllowed.Value && _slots.AreStuck(_ctx.Field)) OnOutOfSpace();
    }

    void OnOutOfSpace()
    {
        if (_ctx.RemoteConfig.FieldClearEnabled)
            _ctx.ClearField.Notify();
        else OnGameOver(GAME_OVER_NO_PLACE_MESSAGE);
    }

    void OnGameOver(string term)
    {
        if (IsOver) return;
        _ctx.GameState.Value = GameState.GameOver;
        _ctx.Host.Stop();
        // The end is announced in place of other messages.
        _ctx.Scene.MessagesRoot.Active = false;
        var message = new GameMessage(Translate(term), GameMessage.Loud(Styles.Display)) { Seconds = 1.4f, Gone = Finish };
        message.OnBand().Node.SetParent(_ctx.Host.Front);
    }

    void Finish()
    {
        _ctx.OnFinish.Notify();
        _ctx.Host.End();
    }
}
