namespace Velkor.Zentrix.Tournaments;

/// <summary>The ways into a tournament and what they cost. Tickets are gems.</summary>
public readonly record struct EntryCost(
    uint tickets, double tokens, bool adAllowed, uint adCount, EntryOption[]? options);

public readonly record struct EntryOption(double tokens, uint tickets, uint medalsMultiplayer);
