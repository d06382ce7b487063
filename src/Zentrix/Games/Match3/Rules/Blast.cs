namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>
/// Tiles that are removed together. Each tile of a clearing belongs to exactly one blast; each special tile starts its own.
/// </summary>
public sealed class Blast(BlastCause cause, Cell center, Blast? trigger = null)
{
    public BlastCause Cause { get; } = cause;

    /// <summary>The special tile that goes off, the booster's target, or the first cell of the match.</summary>
    public Cell Center { get; } = center;

    /// <summary>The blast that set off this special tile; null if there is none.</summary>
    public Blast? Trigger { get; } = trigger;

    /// <summary>The removed tiles, in the order in which the blast reaches them. A special tile that goes off comes first.</summary>
    public List<PlacedTile> Tiles { get; } = [];

    /// <summary>The special tile that the match creates.</summary>
    public PlacedTile? Created { get; set; }
}
