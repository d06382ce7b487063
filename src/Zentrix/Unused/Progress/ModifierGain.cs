using Velkor.Zentrix.Progress;

namespace Velkor.Zentrix.Unused.Progress;

/// <summary>A bonus that comes while the player plays.</summary>
public readonly record struct ModifierGain(ModifierType Type, uint Amount, double DurationInSeconds);
