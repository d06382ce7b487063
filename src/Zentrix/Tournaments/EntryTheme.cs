namespace Velkor.Zentrix.Tournaments;

/// <summary>The color theme of an entry, which depends on its price.</summary>
public enum EntryTheme
{
    None = -1,
    Free = 0,
    Cash = 1,
    Gems = 2,
    CashAndGems = 3,
}
