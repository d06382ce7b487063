namespace Velkor.Zentrix.Tournaments.Standings;

/// <summary>Somebody's row in a ranking.</summary>
public readonly record struct RankedPlayer
{
    public string? id { get; init; }
    public string? name { get; init; }
    public string? avatarImage { get; init; }

    /// <summary>From 1.</summary>
    public uint place { get; init; }

    public uint score { get; init; }

    /// <summary>It is the player.</summary>
    public bool isOwn { get; init; }

    /// <summary>The entry was free.</summary>
    public bool isAdPayed { get; init; }

    public uint medalsMultiplayer { get; init; }
    public uint medalMultiplierModifier { get; init; }
}
