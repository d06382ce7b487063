namespace Velkor.Zentrix.Games;

/// <summary>
/// The score of a paused game. It becomes final if the player doesn't return before time is up, since no pause is unlimited. Stored on this
/// device: the names are part of the format.
/// </summary>
public sealed record PausedScore(uint Score, DateTimeOffset PausedAt, DateTimeOffset TimeIsUpAt);
