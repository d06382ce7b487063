namespace LocalServer;

public sealed record GameServerOptions
{
    public required string DataFolder { get; init; }

    /// <summary>An address of this machine. Port 0 chooses a free port.</summary>
    public Uri Address { get; init; } = new("http://127.0.0.1:0");

    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>Random seed for the rivals, their scores and their timing. Without one, each data folder stores its own.</summary>
    public long? Seed { get; init; }

    /// <summary>
    /// Expensive tournaments unlock at a level. False for clients without levels, whose players could never unlock them.
    /// </summary>
    public bool LevelsUnlockTournaments { get; init; }

    /// <summary>New guests begin with the onboarding. False for clients without one.</summary>
    public bool GuestsBeginWithOnboarding { get; init; }

    /// <summary>Developer mode: purchases succeed without payment.</summary>
    public bool IsForDevelopers { get; init; }

    /// <summary>Receives log lines, including the codes that a real server would send by email.</summary>
    public Action<string> Log { get; init; } = _ => { };

    /// <summary>Called when a damaged or missing database was restored from its backup, which may lack the last few minutes.</summary>
    public Action Restored { get; init; } = () => { };

    /// <summary>Receives each email, so that the game can show it.</summary>
    public Action<Mail> Mail { get; init; } = _ => { };
}
