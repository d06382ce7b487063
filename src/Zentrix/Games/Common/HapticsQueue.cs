using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Games.Common;

/// <summary>Plays vibrations one after another, so that each can be felt.</summary>
public sealed class HapticsQueue : Component
{
    const double Interval = 0.01;

    readonly Queue<HapticType> _waiting = [];

    public void Play(HapticType type) => _waiting.Enqueue(type);

    protected override void OnCreated() => Node.Own(App.Clock.Unscaled.Every(Interval, () =>
    {
        if (_waiting.TryDequeue(out var type)) Haptics.Play(type);
    }));
}
