namespace Velkor.Zentrix.Tournaments.Data;

/// <summary>How the running game was entered.</summary>
public readonly record struct TournamentEntryPayData(EntryType type, uint rewardedAdsCount);
