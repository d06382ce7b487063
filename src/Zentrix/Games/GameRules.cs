namespace Velkor.Zentrix.Games;

/// <summary>A game's rules for its host: time limit, pauses and start.</summary>
public sealed record GameRules
{
    /// <summary>The time limit; null for none.</summary>
    public float? Seconds { get; init; }

    /// <summary>The number of pauses that cost no points. The clock already runs during the last of them.</summary>
    public int FreePauses { get; init; }

    /// <summary>The points that each further pause costs.</summary>
    public uint PausePenalty { get; init; }

    /// <summary>The player begins the game with a button; otherwise it begins by itself, after a countdown.</summary>
    public bool HasStartScreen { get; init; }

    /// <summary>The start button is followed by a countdown.</summary>
    public bool HasCountdownAfterStart { get; init; }

    /// <summary>The game has its own introduction, so there is no countdown.</summary>
    public bool SkipsCountdown { get; init; }

    /// <summary>The host pauses the game when the window is hidden.</summary>
    public bool PausesWhenHidden { get; init; } = true;

    public PauseCost CostOfPause(int earlierPauses) =>
        new(TakesTime: Seconds is not null && earlierPauses >= FreePauses - 1, earlierPauses >= FreePauses ? PausePenalty : 0);
}
