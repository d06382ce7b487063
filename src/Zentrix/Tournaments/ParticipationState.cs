namespace Velkor.Zentrix.Tournaments;

public enum ParticipationState
{
    InProgress = 0,

    /// <summary>The room is ranked, the prize not yet claimed.</summary>
    Results = 1,

    Claimed = 2,
}
