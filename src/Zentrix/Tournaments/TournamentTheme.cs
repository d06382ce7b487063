namespace Velkor.Zentrix.Tournaments;

/// <summary>The look of an entry, by what it costs.</summary>
public enum TournamentTheme
{
    None = -1,

    /// <summary>Advertisements.</summary>
    YellowTheme = 0,

    /// <summary>Tokens.</summary>
    GreenTheme = 1,

    /// <summary>Gems.</summary>
    BlueTheme = 2,

    /// <summary>Tokens and gems.</summary>
    GreenBlueTheme = 3,
}
