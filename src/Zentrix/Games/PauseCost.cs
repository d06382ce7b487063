namespace Velkor.Zentrix.Games;

/// <summary>The cost of a pause: time if the clock keeps running, and points. The default value means that the pause is free.</summary>
public readonly record struct PauseCost(bool TakesTime, uint Points);
