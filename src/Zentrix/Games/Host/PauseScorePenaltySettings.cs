namespace Velkor.Zentrix.Games.Host;

/// <summary>How many pauses cost nothing, and the points that each further one costs.</summary>
public readonly record struct PauseScorePenaltySettings(ushort freePauseCount, uint scorePenalty);
