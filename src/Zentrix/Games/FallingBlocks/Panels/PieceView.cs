using System.Numerics;
using Velkor.Zentrix.Games.FallingBlocks.Rules;

namespace Velkor.Zentrix.Games.FallingBlocks.Panels;

/// <summary>A piece in the side panel: one of the next pieces, or the held piece.</summary>
sealed class PieceView : Component
{
    const float CellSize = 48;

    readonly Image[] _blocks = [.. Enumerable.Range(0, 4).Select(_ => Image(null).Size(CellSize, CellSize))];

    public PieceView() => Stack([.. _blocks.Select(block => block.Node)]).Height(3 * CellSize).Named("Piece").Add(this);

    public void Show(PieceKind? kind)
    {
        Node.Active = kind is not null;
        if (kind is null) return;
        var cells = kind[0];
        var lowerLeft = new Vector2(cells.Min(cell => cell.X), cells.Min(cell => cell.Y));
        var upperRight = new Vector2(cells.Max(cell => cell.X), cells.Max(cell => cell.Y));
        foreach (var (block, cell) in _blocks.Zip(cells))
        {
            block.Picture = FallingBlocksArt.PictureOf(kind);
            block.Node.AnchoredPosition = (new Vector2(cell.X, cell.Y) - (lowerLeft + upperRight) / 2) * CellSize;
        }
    }
}
