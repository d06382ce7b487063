namespace Velkor.Zentrix.Tournaments;

/// <summary>How the entry to a game was paid.</summary>
public enum EntryType
{
    /// <summary>With a no-ads item, which replaces the ads of a free entry.</summary>
    NoAds = 0,

    Ads = 1,

    /// <summary>Cash, gems or both.</summary>
    Paid = 2,
}
