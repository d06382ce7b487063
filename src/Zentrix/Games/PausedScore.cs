namespace Velkor.Zentrix.Games;

/// <summary>What a paused game ends with if its player doesn't come back: no pause stops the time for ever.</summary>
public sealed record PausedScore(uint Score, DateTimeOffset PausedAt, DateTimeOffset TimeIsUpAt);
