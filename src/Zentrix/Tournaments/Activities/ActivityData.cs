using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Tournaments.Activities;

/// <summary>A competition that is over for the player, with what came out of it.</summary>
public class ActivityData
{
    public string sourceId = "";
    public string name = "";
    public string iconImage = "";
    public ActivityType type;
    public RewardData reward;
    public uint place;
    public DateTimeOffset startDateTime;
    public DateTimeOffset finishDateTime;
}

/// <summary>An activity with the participation that it stands for.</summary>
public abstract class ActivityData<T> : ActivityData
{
    public required T source;
}
