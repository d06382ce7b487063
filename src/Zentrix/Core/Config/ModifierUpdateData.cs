namespace Velkor.Zentrix.Core.Config;

/// <summary>A bonus that the player has just got.</summary>
public readonly record struct ModifierUpdateData(ModifierType type, uint amount, double durationInSeconds);
