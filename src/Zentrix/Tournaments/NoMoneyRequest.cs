namespace Velkor.Zentrix.Tournaments;

/// <summary>An entry that the player can't afford.</summary>
/// <param name="HasFreeEntry">Whether a free entry for the same game is available right now.</param>
/// <param name="Source">Where the player found the entry, for analytics.</param>
public readonly record struct NoMoneyRequest(bool HasFreeEntry, string? Source, TournamentEntry Entry);
