namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>Blocks go, wave after wave; each is worth a point. Specials that were made here may have brought moves.</summary>
public sealed record ClearStep(IReadOnlyList<Blast> Blasts, int MovesLeft) : Step
{
    public IEnumerable<PlacedBlock> Blocks => Blasts.SelectMany(blast => blast.Blocks);
}
