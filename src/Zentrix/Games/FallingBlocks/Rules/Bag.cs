namespace Velkor.Zentrix.Games.FallingBlocks.Rules;

/// <summary>A shuffle bag: each kind of piece comes once before any comes again.</summary>
sealed class Bag(Random random)
{
    readonly List<PieceKind> _kinds = [];

    public PieceKind Take()
    {
        if (_kinds.Count == 0) _kinds.AddRange(FallingBlocksContent.Kinds);
        var index = random.Next(_kinds.Count);
        var kind = _kinds[index];
        _kinds.RemoveAt(index);
        return kind;
    }
}
