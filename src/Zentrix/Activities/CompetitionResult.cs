using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Activities;

/// <summary>A competition that is over for the player, with what came out of it.</summary>
public abstract class CompetitionResult
{
    /// <summary>The id of the participation.</summary>
    public string sourceId = "";

    /// <summary>A term or plain text.</summary>
    public string name = "";

    public ActivityType type;
    public Prize reward;

    /// <summary>From 1.</summary>
    public uint place;

    public DateTimeOffset startDateTime;
    public DateTimeOffset finishDateTime;
}

/// <summary>An activity with the participation that it stands for.</summary>
public abstract class CompetitionResult<T> : CompetitionResult
{
    public required T source;
}
