using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Activities;

/// <summary>A tournament or leaderboard that is over for the player, with what came out of it.</summary>
public abstract class CompetitionResult
{
    /// <summary>That of the player's participation.</summary>
    public string Id = "";

    /// <summary>A term or plain text.</summary>
    public string Name = "";

    public Prize Prize;

    /// <summary>From 1.</summary>
    public uint Place;

    public DateTime StartedAt;
    public DateTime FinishedAt;
}
