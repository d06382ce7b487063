namespace Velkor.Zentrix.Tournaments;

/// <summary>One of several prices of a tournament. Tickets are gems.</summary>
public readonly record struct EntryOption(double tokens, uint tickets, uint medalsMultiplayer);
