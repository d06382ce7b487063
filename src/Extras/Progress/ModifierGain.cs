using Velkor.Zentrix.Progress;

namespace Velkor.Extras.Progress;

/// <summary>A temporary bonus that the player has gained.</summary>
public readonly record struct ModifierGain(ModifierType Type, uint Amount, double DurationInSeconds);
