namespace Velkor.Zentrix.Tournaments.Standings;

/// <summary>One place of a ranking and its prize; nobody has taken it yet when the user has no id. Kept in files under these names.</summary>
public readonly record struct Standing(RankedPlayer user, Prize reward);
