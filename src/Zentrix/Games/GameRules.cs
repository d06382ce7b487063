namespace Velkor.Zentrix.Games;

/// <summary>What the host has to know of a game.</summary>
public sealed record GameRules
{
    /// <summary>How long the game takes; one without has no time limit.</summary>
    public float? Seconds { get; init; }

    /// <summary>So many pauses cost no points, and all of them but the last one no time.</summary>
    public int FreePauses { get; init; }

    /// <summary>The points that each further one costs.</summary>
    public uint PausePenalty { get; init; }

    /// <summary>The player begins the game with a button; otherwise it begins by itself, after a countdown.</summary>
    public bool HasStartScreen { get; init; }

    /// <summary>The button leads to a countdown, and not right into the game.</summary>
    public bool CountsInAfterStart { get; init; }

    /// <summary>The game has a beginning of its own, so nothing is counted in.</summary>
    public bool StartsAtOnce { get; init; }

    /// <summary>The host pauses a running game that the player can't see.</summary>
    public bool PausesWhenHidden { get; init; } = true;

    public PauseCost CostOfPause(int earlierPauses) =>
        new(TakesTime: Seconds is not null && earlierPauses >= FreePauses - 1, earlierPauses >= FreePauses ? PausePenalty : 0);
}

/// <summary>What a player pays for a pause.</summary>
public readonly record struct PauseCost(bool TakesTime, uint Points);
