namespace Velkor.Zentrix.Games.Match3.Rules;

public enum Match3FinishReason
{
    /// <summary>The player has left, or is still playing.</summary>
    Exit = 0,
    TimerEnd = 1,
    MovesOver = 2,
    GoalDone = 3,
}
