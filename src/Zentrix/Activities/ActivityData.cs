using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Activities;

/// <summary>A competition that is over for the player, with what came out of it.</summary>
public class ActivityData : IComparable<ActivityData>
{
    /// <summary>The id of the participation.</summary>
    public string sourceId = "";

    /// <summary>A term or plain text.</summary>
    public string name = "";

    public string iconImage = "";
    public ActivityType type;
    public RewardData reward;

    /// <summary>From 1.</summary>
    public uint place;

    public DateTimeOffset startDateTime;
    public DateTimeOffset finishDateTime;

    /// <summary>Kind by kind, the oldest first.</summary>
    public int CompareTo(ActivityData? other)
    {
        if (other is null) return 1;
        var byType = type.CompareTo(other.type);
        return byType != 0 ? byType : startDateTime.CompareTo(other.startDateTime);
    }
}

/// <summary>An activity with the participation that it stands for.</summary>
public abstract class ActivityData<T> : ActivityData
{
    public required T source;
}
