namespace Velkor.Zentrix.Tournaments;

/// <summary>The player can't afford an entry.</summary>
/// <param name="HasFreeEntry">The same game can be entered for free right now.</param>
/// <param name="Source">Where the player found the entry, for analytics.</param>
public readonly record struct NoMoneyRequest(bool HasFreeEntry, string? Source, TournamentEntry Entry);
