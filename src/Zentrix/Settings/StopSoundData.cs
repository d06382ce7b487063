/*
 * Names the clip that SoundsPm stops when its stop event fires.
 */
using Velkor.Engine.Sound;

namespace Velkor.Zentrix.Settings;

public readonly record struct StopSoundData(Clip sound, bool isOneShot);
