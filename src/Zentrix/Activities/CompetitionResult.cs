using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Activities;

/// <summary>A tournament or leaderboard that is over for the player, with what came out of it.</summary>
public abstract class CompetitionResult
{
    /// <summary>That of the player's participation.</summary>
    public string id = "";

    /// <summary>A term or plain text.</summary>
    public string name = "";

    public Prize prize;

    /// <summary>From 1.</summary>
    public uint place;

    public DateTimeOffset startDateTime;
    public DateTimeOffset finishDateTime;
}
