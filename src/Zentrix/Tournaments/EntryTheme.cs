namespace Velkor.Zentrix.Tournaments;

/// <summary>The colour theme of an entry, which depends on its price.</summary>
public enum EntryTheme
{
    None = -1,

    /// <summary>Free.</summary>
    Yellow = 0,

    /// <summary>Cash.</summary>
    Green = 1,

    /// <summary>Gems.</summary>
    Blue = 2,

    /// <summary>Cash and gems.</summary>
    GreenBlue = 3,
}
