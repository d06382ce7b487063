namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>
/// Blocks that are removed together. Each block of a clearing belongs to exactly one blast; each special block starts its own.
/// </summary>
public sealed class Blast(BlastCause cause, Cell center, Blast? trigger = null)
{
    public BlastCause Cause { get; } = cause;

    /// <summary>The special block that goes off, the booster's target, or the first cell of the match.</summary>
    public Cell Center { get; } = center;

    /// <summary>The blast that set off this special block; null if there is none.</summary>
    public Blast? Trigger { get; } = trigger;

    /// <summary>The removed blocks, in the order in which the blast reaches them. A special block that goes off comes first.</summary>
    public List<PlacedBlock> Blocks { get; } = [];

    /// <summary>The special block that the match creates.</summary>
    public PlacedBlock? Created { get; set; }
}
