/*
 * Gathers counters while Puzzle plays, and writes them out under fixed keys with the reason for
 * the end.
 */
namespace Velkor.Zentrix.Games.Match3.Rules;

public sealed class PuzzleStats
{
    public uint Moves { get; internal set; }

    /// <summary>The number of special tiles created. Each adds a move, unless the player has the maximum.</summary>
    public uint SpecialsCreated { get; internal set; }

    /// <summary>
    /// Goes up when a tile completes a booster's charge; Puzzle gives only the magnet one, and
    /// Collect returns false for boosters that need none.
    /// </summary>
    public uint MagnetsReady { get; internal set; }

    public uint MagnetsUsed { get; internal set; }

    public bool IsHammerUsed { get; internal set; }

    public bool IsMixerUsed { get; internal set; }

    internal void Count(BoosterType used)
    {
        if (used == BoosterType.Magnet) MagnetsUsed++;
        // Or-assignment keeps the flag set when a later use is of another type.
        IsHammerUsed |= used == BoosterType.Hammer;
        IsMixerUsed |= used == BoosterType.Mixer;
    }

    /// <summary>Uses the names that analytics expects.</summary>
    public void WriteTo(IDictionary<string, object> stats, Match3FinishReason reason)
    {
        // Exit is written as quit, even for a game still in play.
        stats["result"] = reason switch
        {
            Match3FinishReason.TimerEnd => "timer_end",
            Match3FinishReason.MovesOver => "moves_over",
            Match3FinishReason.GoalDone => "goal_done",
            _ => "quit",
        };
        stats["turn_count"] = Moves;
        stats["turn_earn"] = SpecialsCreated;
        stats["magnet_count"] = MagnetsReady;
        stats["magnets_used"] = MagnetsUsed;
        stats["hummer_used"] = IsHammerUsed;
        stats["reshuffle_used"] = IsMixerUsed;
    }
}
