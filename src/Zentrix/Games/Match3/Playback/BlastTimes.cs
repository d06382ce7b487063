using Velkor.Zentrix.Games.Match3.Rules;

namespace Velkor.Zentrix.Games.Match3.Playback;

/// <summary>When the blocks of a clearing go, in seconds since it began. A special goes off in the moment that it is hit.</summary>
static class BlastTimes
{
    /// <summary>A special swells before it goes off.</summary>
    public const float Windup = 0.16f;

    public const float BoltDelay = 0.45f;
    const float RocketCellsPerSecond = 22;
    const float BombCellSeconds = 0.045f;

    public static float StartOf(Blast blast) => blast.Trigger is { } trigger ? TimeOf(trigger, blast.Center) : 0;

    /// <summary>When the blast reaches a cell.</summary>
    public static float TimeOf(Blast blast, Cell cell) => StartOf(blast) + (cell == blast.Center && IsSpecial(blast) ? Windup : blast.Cause switch
    {
        BlastCause.Match => blast.Created is null ? 0.02f * blast.Center.DistanceTo(cell) : 0,
        BlastCause.HorizontalRocket or BlastCause.VerticalRocket => Windup + blast.Center.DistanceTo(cell) / RocketCellsPerSecond,
        BlastCause.Bomb => Windup + blast.Center.DistanceTo(cell) * BombCellSeconds,
        BlastCause.Lightning => BoltDelay + Order(cell) * 0.035f,
        BlastCause.Magnet => 0.5f + Order(cell) * 0.045f,
        _ => 0.34f,
    });

    public static bool IsSpecial(Blast blast) => blast.Cause is > BlastCause.Match and < BlastCause.Magnet;

    // As if by chance, and yet the same for all who ask.
    static int Order(Cell cell) => (cell.X * 5 + cell.Y * 3) % 11;
}
