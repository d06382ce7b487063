using Velkor.Engine.World;
using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Games.TankGame.Playfield;

/// <summary>The sound, vibration and effects of an event.</summary>
sealed record Reaction(Engine.Sound.Clip? Sound = null, HapticTypes Haptic = HapticTypes.None, ParticleStyle? Particles = null, float Shake = 0)
{
    public float Volume { get; init; } = 1;

    public void Play()
    {
        if (Sound is not null) App.Sounds.PlayOnce(Sound, Volume);
        if (Haptic != HapticTypes.None) Haptics.Play(Haptic);
    }
}
