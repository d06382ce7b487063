namespace Velkor.Zentrix.Games;

/// <summary>The final score of a paused game if the player doesn't return in time: no pause is unlimited.</summary>
public sealed record PausedScore(uint Score, DateTimeOffset PausedAt, DateTimeOffset TimeIsUpAt);
