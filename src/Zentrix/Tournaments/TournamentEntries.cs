namespace Velkor.Zentrix.Tournaments;

/// <summary>What screens say of a way into a tournament.</summary>
static class TournamentEntries
{
    /// <summary>"$1.50", gems, or both. A free entry has no fee to write.</summary>
    public static string FeeText(this TournamentEntry entry) => (entry.Tokens, entry.Gems) switch
    {
        (> 0, > 0) => $"{Amounts.Money(entry.Tokens)} + {Amounts.Gems(entry.Gems)}",
        (> 0, _) => Amounts.Money(entry.Tokens),
        _ => Amounts.Gems(entry.Gems),
    };

    /// <summary>A free entry opens again some time after it was used; open ones have nothing left.</summary>
    public static TimeSpan TimeLeft(this TournamentEntry entry)
    {
        var left = (entry.Timer?.AvailableTime.Value ?? default) - App.Clock.UtcNow;
        return left > TimeSpan.Zero ? left : TimeSpan.Zero;
    }

    /// <summary>One of the ways in costs money and nothing else.</summary>
    public static bool IsPaidInTokens(this EntryCost cost) =>
        cost is { tokens: > 0, tickets: 0 } || cost.options?.Any(option => option is { tokens: > 0, tickets: 0 }) == true;
}
