/*
 * Carries a request to stop one clip, with a flag that marks one-shots.
 */
using Velkor.Engine.Sound;

namespace Velkor.Zentrix.Core.Settings;

public readonly record struct StopSoundData(Clip sound, bool isOneShot);
