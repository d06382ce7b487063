namespace Velkor.Zentrix.Games.Match3.Rules;

public enum Match3FinishReason
{
    /// <summary>The player left, or still plays.</summary>
    Exit = 0,
    TimerEnd = 1,
    MovesOver = 2,
    GoalDone = 3,
}
