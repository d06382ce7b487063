namespace Velkor.Zentrix.Tournaments;

/// <summary>The look of an entry, by what it costs.</summary>
public enum EntryTheme
{
    None = -1,

    /// <summary>Advertisements.</summary>
    Yellow = 0,

    /// <summary>Cash.</summary>
    Green = 1,

    /// <summary>Gems.</summary>
    Blue = 2,

    /// <summary>Cash and gems.</summary>
    GreenBlue = 3,
}
