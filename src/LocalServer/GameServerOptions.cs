namespace LocalServer;

public sealed record GameServerOptions
{
    public required string DataFolder { get; init; }

    /// <summary>An address of this machine; port 0 takes a free one.</summary>
    public Uri Address { get; init; } = new("http://127.0.0.1:0");

    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>Random seed for the rivals, their scores and their timing. Without one, each data folder stores its own.</summary>
    public long? Seed { get; init; }

    /// <summary>
    /// Expensive tournaments unlock at a level. Off for clients that don't show levels: their players could never unlock them.
    /// </summary>
    public bool LevelsOpenTournaments { get; init; }

    /// <summary>New guests begin with the onboarding. Off for a client that has none.</summary>
    public bool GuestsBeginWithOnboarding { get; init; }

    /// <summary>Developer mode: purchases succeed without payment.</summary>
    public bool IsForDevelopers { get; init; }

    /// <summary>Receives log lines, including the codes that a real server would send by e-mail.</summary>
    public Action<string> Log { get; init; } = _ => { };

    /// <summary>Called when a damaged or missing database was restored from its backup, which may lack the last few minutes.</summary>
    public Action Restored { get; init; } = () => { };

    /// <summary>Receives the mails too, for a game that shows them itself.</summary>
    public Action<Mail> Mail { get; init; } = _ => { };
}
