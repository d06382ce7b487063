namespace Velkor.Zentrix.Tournaments;

/// <summary>The ways into a tournament and what they cost. Tickets are gems.</summary>
public readonly record struct EntryCost(uint tickets, double tokens, bool adAllowed, uint adCount, EntryOption[]? options)
{
    /// <summary>One of the ways in costs money and nothing else.</summary>
    public bool HasCashEntry() => this is { tokens: > 0, tickets: 0 } || options?.Any(option => option is { tokens: > 0, tickets: 0 }) == true;
}
