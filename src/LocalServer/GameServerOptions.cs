namespace LocalServer;

/// <summary>Where a <see cref="GameServer"/> listens and keeps its data, and what a test may fix.</summary>
public sealed record GameServerOptions
{
    public required string DataFolder { get; init; }

    /// <summary>An address of this machine; port 0 takes a free one.</summary>
    public Uri Address { get; init; } = new("http://127.0.0.1:0");

    public TimeProvider Time { get; init; } = TimeProvider.System;

    /// <summary>The opponents, their scores and their timing follow from it. Without one, each data folder has its own.</summary>
    public long? Seed { get; init; }

    /// <summary>Dearer tournaments open at a level. Off for a client that shows no levels, whose players would never get in.</summary>
    public bool LevelsOpenTournaments { get; init; }

    /// <summary>New guests begin with the onboarding. Off for a client that has none.</summary>
    public bool GuestsBeginWithOnboarding { get; init; }

    /// <summary>Started for developers, who buy without paying.</summary>
    public bool IsForDevelopers { get; init; }

    /// <summary>Receives what the server has to say, with the codes that a real one would mail.</summary>
    public Action<string> Log { get; init; } = _ => { };

    /// <summary>Called when the data were damaged and come from a copy, which lacks the last minutes.</summary>
    public Action Restored { get; init; } = () => { };

    /// <summary>Receives the mails too, for a game that shows them itself.</summary>
    public Action<Mail> Mail { get; init; } = _ => { };
}
