using Velkor.Zentrix.Games.Match3.Rules;

namespace Velkor.Zentrix.Games.Match3.Playback;

/// <summary>When the blocks of a clearing go, in seconds since it began. A special goes off in the moment that it is hit.</summary>
static class BlastTimes
{
    public const float RocketCellsPerSecond = 22;

    const float BombCellSeconds = 0.045f;
    const float BoltSeconds = 0.035f;

    /// <summary>What happens before the first block goes.</summary>
    public static float WindupOf(Blast blast) => blast.Cause switch
    {
        BlastCause.Match => 0,
        BlastCause.HorizontalRocket or BlastCause.VerticalRocket or BlastCause.Bomb => 0.16f,
        // It charges; the hammer swings, and the magnet comes down.
        _ => 0.45f,
    };

    public static float StartOf(Blast blast) => blast.Trigger is { } trigger ? TimeOf(trigger, blast.Center) : 0;

    /// <summary>When the blast reaches a cell.</summary>
    public static float TimeOf(Blast blast, Cell cell) => StartOf(blast) + WindupOf(blast) + (cell == blast.Center ? 0 : blast.Cause switch
    {
        BlastCause.Match => blast.Created is null ? 0.02f * blast.Center.DistanceTo(cell) : 0,
        BlastCause.HorizontalRocket or BlastCause.VerticalRocket => blast.Center.DistanceTo(cell) / RocketCellsPerSecond,
        BlastCause.Bomb => blast.Center.DistanceTo(cell) * BombCellSeconds,
        BlastCause.Lightning => 0.05f + Order(cell) * BoltSeconds,
        BlastCause.Magnet => Order(cell) * BoltSeconds,
        _ => 0,
    });

    // As if by chance, and yet the same for all who ask.
    static int Order(Cell cell) => (cell.X * 5 + cell.Y * 3) % 11;
}
