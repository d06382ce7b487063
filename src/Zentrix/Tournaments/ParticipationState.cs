namespace Velkor.Zentrix.Tournaments;

public enum ParticipationState
{
    InProgress = 0,

    /// <summary>The room is ranked, but the prize isn't claimed yet.</summary>
    Results = 1,

    Claimed = 2,
}
