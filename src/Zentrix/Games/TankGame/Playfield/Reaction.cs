/*
 * Plays the sound and vibration of a reaction. Particles and shake are only carried as data, which
 * Play leaves to the holder of the reaction.
 */
using Velkor.Engine.World;
using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Games.TankGame.Playfield;

/// <summary>The sound, vibration and effects of an event.</summary>
sealed record Reaction(Engine.Sound.Clip? Sound = null, HapticType Haptic = HapticType.None, ParticleStyle? Particles = null, float Shake = 0)
{
    public float Volume { get; init; } = 1;

    public void Play()
    {
        if (Sound is not null) App.Sounds.PlayOnce(Sound, Volume);
        if (Haptic != HapticType.None) Haptics.Play(Haptic);
    }
}
