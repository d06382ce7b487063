using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Activities;

/// <summary>The player's result in a finished tournament or leaderboard.</summary>
public abstract class CompetitionResult
{
    /// <summary>The ID of the participation or leaderboard period.</summary>
    public string Id = "";

    /// <summary>A term or plain text.</summary>
    public string Name = "";

    public Prize Prize;

    /// <summary>Starts at 1.</summary>
    public uint Place;

    public DateTime StartedAt;
    public DateTime FinishedAt;
}
