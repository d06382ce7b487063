namespace Velkor.Zentrix.Progress;

/// <summary>A bonus that the player has just got.</summary>
public readonly record struct ModifierGain(ModifierType Type, uint Amount, double DurationInSeconds);
