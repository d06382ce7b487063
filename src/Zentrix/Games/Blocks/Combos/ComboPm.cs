/*
 * Feeds the increase, skip and reset triggers of the context into one Combo, and copies its state
 * back into the context after each. Only an increase can also show a message and play a sound.
 */
using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Blocks.Combos;

/// <summary>Keeps the combo and announces it.</summary>
public sealed class ComboPm : BaseDisposable
{
    const string COMBO_MESSAGE_TERM = "Blocks/Message.Combo";

    readonly BlocksCtx _ctx;
    readonly Combo _combo;

    public ComboPm(BlocksCtx ctx)
    {
        var settings = ctx.RemoteConfig;
        _ctx = ctx;
        _combo = new Combo(settings.ComboModeActivationSeries, settings.ComboModeShutdownSeries, settings.ComboMultiplier);
        AddUnsafe(ctx.OnIncreaseCombo.Subscribe(OnIncreaseCombo));
        AddUnsafe(ctx.OnSkipCombo.Subscribe(() => Change(_combo.Fail)));
        AddUnsafe(ctx.OnResetCombo.Subscribe(() => Change(_combo.Reset)));
    }

    void OnIncreaseCombo()
    {
        Change(_combo.Succeed);
        // A first clear stays silent. This also keeps the index below valid: a series of 2 plays
        // clip 0, and long ones repeat the last clip.
        if (_combo.Series < 2) return;
        _ctx.Messages.ShowCombo((uint)_combo.Modificator, Translate(COMBO_MESSAGE_TERM));
        App.Sounds.PlayOnce(Clips.Combo[(int)Math.Min(_combo.Series - 2, Clips.Combo.Count - 1)]);
    }

    void Change(Action change)
    {
        change();
        _ctx.ComboActive.Value = _combo.IsActive;
        _ctx.ComboSeries.Value = _combo.Series;
        // Written last, because the combo bar redraws on this value and reads ComboSeries while it
        // does.
        _ctx.ComboModificator.Value = _combo.Modificator;
    }
}
