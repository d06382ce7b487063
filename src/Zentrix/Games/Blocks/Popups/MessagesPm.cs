/*
 * Turns the game's message events into popups, each on a screen of its own: points, combo, field
 * and game over. The constructor subscribes to the events, and each handler packs its values into
 * DoublePopupScreenSettings. Points appear near the place of the drop, combos in the middle of the
 * screen.
 */
using System.Numerics;
using Velkor.Engine.Tweens;
using Velkor.Framework.Ui;
using Velkor.Zentrix.Games.Blocks.Playfield;
using Velkor.Zentrix.Games.Blocks.Rules;

namespace Velkor.Zentrix.Games.Blocks.Popups;

/// <summary>Shows what the game has to say, where it belongs.</summary>
public sealed class MessagesPm : BaseDisposable
{
    readonly BlocksCtx _ctx;

    public MessagesPm(BlocksCtx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.ShowAddScoreEvent.Subscribe(ShowAddScoreMessage));
        AddUnsafe(ctx.ShowComboMessageEvent.Subscribe(ShowComboMessage));
        AddUnsafe(ctx.ShowFieldMessage.Subscribe((message, showTime) =>
            ctx.Scene.FieldPopupScreen.ShowPopup(new DoublePopupScreenSettings { Message = message, ShowTime = showTime })));
        // Nothing here turns the two screens on again.
        AddUnsafe(ctx.ShowGameOverMessage.Subscribe((message, shown) =>
        {
            // The end of the game is announced in their place.
            ctx.Scene.ComboPopupScreen.Node.Active = ctx.Scene.FieldPopupScreen.Node.Active = false;
            ctx.Scene.DeathPopupScreen.ShowPopup(new DoublePopupScreenSettings { Message = message }, shown);
        }));
    }

    // Never over the outermost columns, where it would be cut off.
    void ShowAddScoreMessage(uint score, string praise, Vector2 position)
    {
        // With a side of 8 these are the centers of columns 1 and 6, so a message for column 0
        // appears over column 1. Only x is limited.
        var (first, last) = (FieldView.CenterOf(new(1, 0)).X, FieldView.CenterOf(new(Field.Side - 2, 0)).X);
        // The callback runs at the end of the popup and makes the score shrink from 1.3 to its
        // normal size.
        _ctx.Scene.ScorePopupScreen.ShowPopup(new DoublePopupScreenSettings
        {
            Message = $"+{score}",
            Message2 = praise,
            IsOverridePosition = true,
            ScreenPosition = _ctx.Scene.Camera.WorldToScreen(position with { X = Math.Clamp(position.X, first, last) }),
        }, () => _ctx.Scene.Score.ScaleTo(1, Pace.Normal).From(1.3f));
    }

    /// <summary>
    /// A combo of 1 has no multiplier to show, so its second line is empty and hidden; 2 gives
    /// "x2".
    /// </summary>
    void ShowComboMessage(uint combo, string message) => _ctx.Scene.ComboPopupScreen.ShowPopup(new DoublePopupScreenSettings
    {
        Message = message,
        Message2 = combo < 2 ? "" : $"x{combo}",
        IsOverridePosition = true,
        ScreenPosition = Screen.Size / 2,
    });
}
