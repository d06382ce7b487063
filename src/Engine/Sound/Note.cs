namespace Velkor.Engine.Sound;

/// <summary>A note, with its times in seconds.</summary>
readonly record struct Note(Sweep Pitch, float Start, float Length, float Volume);
