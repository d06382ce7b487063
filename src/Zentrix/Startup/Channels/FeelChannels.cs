using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Startup.Channels;

/// <summary>Sounds and haptics.</summary>
public sealed class FeelChannels : IDisposable
{
    public ReactiveEvent<PlaySoundData> playSoundEvent { get; } = new();
    public ReactiveEvent<StopSoundData> stopSoundEvent { get; } = new();
    public ReactiveTrigger stopAllSounds { get; } = new();
    public ReactiveEvent<HapticTypes> callHapticEvent { get; } = new();

    public void Dispose() => OwnMembers.Dispose(this);
}
