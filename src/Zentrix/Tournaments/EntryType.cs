namespace Velkor.Zentrix.Tournaments;

/// <summary>What a game was entered with.</summary>
public enum EntryType
{
    /// <summary>One no-ads item.</summary>
    NO_ADS = 0,

    ADS = 1,

    /// <summary>Tokens or gems.</summary>
    PAID = 2,
}
