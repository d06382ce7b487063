using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Games.Common;

/// <summary>Spaces out vibrations, so that a burst of them can be felt one by one.</summary>
public sealed class HapticsQueuePm : BaseDisposable
{
    const double INTERVAL_SECONDS = 0.01;

    readonly Queue<HapticTypes> _hapticsQueue = [];

    public HapticsQueuePm(ReactiveEvent<HapticTypes> callHaptic, IReadOnlyReactiveEvent<HapticTypes> callHapticWithQueue)
    {
        AddUnsafe(callHapticWithQueue.Subscribe(_hapticsQueue.Enqueue));
        AddUnsafe(App.Clock.Unscaled.Every(INTERVAL_SECONDS, () =>
        {
            if (_hapticsQueue.TryDequeue(out var haptic)) callHaptic.Notify(haptic);
        }));
    }
}
