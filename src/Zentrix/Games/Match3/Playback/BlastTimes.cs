using Velkor.Zentrix.Games.Match3.Rules;

namespace Velkor.Zentrix.Games.Match3.Playback;

/// <summary>The timeline of a clearing, in seconds from its start. A special tile goes off when another blast reaches it.</summary>
static class BlastTimes
{
    public const float RocketCellsPerSecond = 22;

    const float BombCellSeconds = 0.045f;
    const float BoltSeconds = 0.035f;

    /// <summary>The delay before a blast removes its first tile.</summary>
    public static float WindupOf(Blast blast) => blast.Cause switch
    {
        BlastCause.Match => 0,
        BlastCause.HorizontalRocket or BlastCause.VerticalRocket or BlastCause.Bomb => 0.16f,
        // The lightning charges, the hammer swings, or the magnet comes down.
        _ => 0.45f,
    };

    public static float StartOf(Blast blast) => blast.Trigger is { } trigger ? TimeOf(trigger, blast.Center) : 0;

    /// <summary>Returns when the blast reaches a cell.</summary>
    public static float TimeOf(Blast blast, Cell cell) => StartOf(blast) + WindupOf(blast) + (cell == blast.Center ? 0 : blast.Cause switch
    {
        BlastCause.Match => blast.Created is null ? 0.02f * blast.Center.DistanceTo(cell) : 0,
        BlastCause.HorizontalRocket or BlastCause.VerticalRocket => blast.Center.DistanceTo(cell) / RocketCellsPerSecond,
        BlastCause.Bomb => blast.Center.DistanceTo(cell) * BombCellSeconds,
        BlastCause.Lightning => 0.05f + Order(cell) * BoltSeconds,
        BlastCause.Magnet => Order(cell) * BoltSeconds,
        _ => 0,
    });

    // The order looks random, but is always the same.
    static int Order(Cell cell) => (cell.X * 5 + cell.Y * 3) % 11;
}
