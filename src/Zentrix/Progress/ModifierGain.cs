namespace Velkor.Zentrix.Progress;

/// <summary>A bonus that the player has just got.</summary>
public readonly record struct ModifierGain(ModifierType type, uint amount, double durationInSeconds);
