namespace Velkor.Zentrix.Games;

/// <summary>
/// The score of a paused game. It becomes final if the player doesn't return before time is up, since no pause is unlimited.
/// </summary>
public sealed record PausedScore(uint Score, DateTimeOffset PausedAt, DateTimeOffset TimeIsUpAt);
