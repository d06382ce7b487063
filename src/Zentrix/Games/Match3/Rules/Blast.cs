namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>
/// Blocks that are removed together. Each block of a clearing belongs to exactly one blast; each special block starts its own.
/// </summary>
public sealed class Blast(BlastCause cause, Cell center, Blast? trigger = null)
{
    public BlastCause Cause { get; } = cause;

    /// <summary>The special that goes off, the booster's target, or the first cell of the match.</summary>
    public Cell Center { get; } = center;

    /// <summary>What set this special off.</summary>
    public Blast? Trigger { get; } = trigger;

    /// <summary>In the order in which the blast reaches them, the special itself first.</summary>
    public List<PlacedBlock> Blocks { get; } = [];

    /// <summary>The special that the match turns into.</summary>
    public PlacedBlock? Created { get; set; }
}
