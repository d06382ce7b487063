namespace Velkor.Zentrix.Tournaments;

/// <summary>The color theme of an entry, which depends on its price.</summary>
public enum EntryTheme
{
    None = -1,

    /// <summary>Free.</summary>
    Free = 0,

    /// <summary>Cash.</summary>
    Cash = 1,

    /// <summary>Gems.</summary>
    Gems = 2,

    /// <summary>Cash and gems.</summary>
    CashAndGems = 3,
}
