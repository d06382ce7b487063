namespace Velkor.Zentrix.Tournaments;

/// <summary>What a game was entered with.</summary>
public enum EntryType
{
    /// <summary>One no-ads item.</summary>
    NoAds = 0,

    Ads = 1,

    /// <summary>Cash, gems or both.</summary>
    Paid = 2,
}
