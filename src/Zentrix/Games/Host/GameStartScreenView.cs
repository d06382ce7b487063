/*
 * Starts the game on a press of the button: it gives a haptic, fires the start trigger and hides
 * the screen.
 */
using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Games.Host;

/// <summary>Waits for the player before the game begins.</summary>
public sealed class GameStartScreenView : BaseViewBehaviour
{
    public required Button StartButton { get; init; }

    public readonly record struct Ctx
    {
        public required ReactiveTrigger startGameTrigger { get; init; }
        public required ReactiveEvent<HapticTypes> callHaptic { get; init; }
    }

    /// <summary>
    /// Call this once, as each call adds another handler and one press would then fire the trigger
    /// repeatedly.
    /// </summary>
    public void SetCtx(Ctx ctx) => StartButton.Clicked += () =>
    {
        ctx.callHaptic.Notify(HapticTypes.LIGHT_IMPACT);
        ctx.startGameTrigger.Notify();
        Node.Active = false;
    };
}
