namespace Velkor.Zentrix.Tournaments;

/// <summary>The ways into a tournament and what they cost. Tickets are gems.</summary>
public readonly record struct EntryCostData(
    uint tickets, double tokens, bool adAllowed, uint adCount, EntryCostOptionData[]? options);

public readonly record struct EntryCostOptionData(double tokens, uint tickets, uint medalsMultiplayer);
