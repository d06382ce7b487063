using System.Numerics;
using Velkor.Engine.Sound;

namespace Velkor.Zentrix.Settings;

/// <summary>A sound to play. One shots always play at full volume and end by themselves; others can be stopped.</summary>
public readonly record struct PlaySoundData(Clip sound, bool isOneShot, Vector3 position, bool isLoop, float volume);
