/*
 * Lists the anchors where the figures fit by trying each cell of the field, and picks the move
 * with the highest Value. Best throws if nothing fits, so callers need at least one possible move.
 */
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Blocks.Rules;

namespace Zentrix.Tests.Games.Blocks;

/// <summary>Prefers moves that clear lines, and then those next to other blocks.</summary>
static class Strategy
{
    public static List<(FigureData Figure, Cell Anchor)> MovesOn(Field field, IEnumerable<FigureData> figures) =>
    [
        .. from figure in figures
        from block in field.BlocksData.Cast<BlockData>()
        where field.CanPlaceFigureAt(figure, block.Cell)
        select (figure, block.Cell),
    ];

    public static (FigureData Figure, Cell Anchor) Best(Field field, IEnumerable<FigureData> figures) =>
        MovesOn(field, figures).MaxBy(move => Value(field, move.Figure, move.Anchor));

    /// <summary>
    /// A completed line is worth 100, and each side that touches a block or the edge is worth 1.
    /// The figure is not on the field yet, so its own cells do not count as neighbors.
    /// </summary>
    static int Value(Field field, FigureData figure, Cell anchor) =>
        field.GetFullLineCellsWith(figure, anchor).Count / Field.Side * 100
        + figure.Cells.Sum(cell => Neighbors(anchor + cell).Count(next => !Field.Contains(next) || field[next].Type != BlockType.Empty));

    static Cell[] Neighbors(Cell cell) => [cell + Cell.Right, cell + Cell.Up, cell + Cell.Left, cell + Cell.Down];
}
