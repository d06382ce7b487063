/*
 * Locks input and starts the clearing animation when the context asks for a clear, then unlocks
 * input on the done trigger. Game over is the other way out: it disposes the animation and unlocks
 * input itself, without waiting for that trigger.
 */
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Games.Blocks.ClearField;

/// <summary>The rescue when nothing fits any more: the field is cleared, and the game goes on with the same figures.</summary>
public sealed class ClearFieldPm : BaseDisposable
{
    readonly BlocksCtx _ctx;
    ClearFieldAnimation? _clearFieldAnimation;
    uint _clearCount;

    public ClearFieldPm(BlocksCtx ctx)
    {
        _ctx = ctx;
        AddUnsafe(ctx.ClearField.Subscribe(ClearFieldWithAnimation));
        AddUnsafe(ctx.GameState.Subscribe(OnGameStateChanged));
        AddUnsafe(ctx.OnClearFieldDoneTrigger.Subscribe(() => ctx.InputAllowed.Value = true));
    }

    protected override void OnDispose() => _clearFieldAnimation?.Dispose();

    void ClearFieldWithAnimation()
    {
        _ctx.InputAllowed.Value = false;
        _ctx.OnResetCombo.Notify();
        App.Sounds.PlayOnce(Clips.FieldClear);
        // A new clear replaces the one before it, so only the latest animation is held and
        // disposed later.
        _clearFieldAnimation?.Dispose();
        _clearFieldAnimation = new ClearFieldAnimation(_ctx, _ctx.RemoteConfig.FieldClearDuration);
        // Counted up before the call, so the first clear is reported as 1.
        _ctx.Host.Analytics.GameBlocksClearField(++_clearCount);
    }

    void OnGameStateChanged(GameState state)
    {
        if (state != GameState.GameOver) return;
        _clearFieldAnimation?.Dispose();
        _ctx.InputAllowed.Value = true;
    }
}
