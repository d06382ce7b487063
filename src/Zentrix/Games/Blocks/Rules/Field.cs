namespace Velkor.Zentrix.Games.Blocks.Rules;

/// <summary>The square field. Checks where figures fit, and finds full lines.</summary>
public sealed class Field
{
    /// <summary>The number of cells in a row or column.</summary>
    public const int Side = 8;

    BlockData _emptyBlock = null!;

    /// <summary>The cells by column and row; they are the same objects during the whole game.</summary>
    public BlockData[,] BlocksData { get; } = new BlockData[Side, Side];

    public BlockData this[Cell cell] => BlocksData[cell.X, cell.Y];

    public void Init(IReadOnlyList<BlockConfig> blockConfigs)
    {
        _emptyBlock = blockConfigs.FirstOrDefault(config => config.Type == BlockType.Empty)?.GetData()
            ?? throw new InvalidOperationException("There are no empty blocks in the config");
        for (var y = 0; y < Side; y++)
            for (var x = 0; x < Side; x++)
            {
                BlocksData[x, y] = new BlockData { Cell = new(x, y) };
                BlocksData[x, y].CopyFrom(_emptyBlock);
            }
    }

    public bool IsEmpty => FilledCells() == default;

    public static bool Contains(Cell cell) => cell is { X: >= 0 and < Side, Y: >= 0 and < Side };

    public void Clear(Cell cell) => this[cell].CopyFrom(_emptyBlock);

    /// <summary>Returns whether the figure fits with the lower left corner of its box on this cell.</summary>
    public bool CanPlaceFigureAt(FigureData figure, Cell anchor)
    {
        foreach (var cell in figure.Cells)
            if (!Contains(anchor + cell) || this[anchor + cell].Type != BlockType.Empty) return false;
        return true;
    }

    /// <summary>Returns whether the figure fits anywhere.</summary>
    public bool CanPlaceFigure(FigureData figure) => CanPlaceFigure(figure, withLine: false);

    /// <summary>Returns whether the figure can complete a line anywhere.</summary>
    public bool CanCompleteLine(FigureData figure) => CanPlaceFigure(figure, withLine: true);

    public int CountFullLines() => FilledCells().CountLines();

    /// <summary>Returns the cells of all full rows, then those of all full columns. A cell where two cross is listed twice.</summary>
    public List<Cell> GetFullLineCells() => CellsOfLines(FilledCells());

    /// <summary>Returns the cells of the lines that would be full if the figure were placed there.</summary>
    public List<Cell> GetFullLineCellsWith(FigureData figure, Cell anchor) =>
        CellsOfLines(FilledCells() | figure.Shape.At(anchor));

    public static IEnumerable<Cell> GetRowCells(int y) => Enumerable.Range(0, Side).Select(x => new Cell(x, y));

    public static IEnumerable<Cell> GetColumnCells(int x) => Enumerable.Range(0, Side).Select(y => new Cell(x, y));

    static List<Cell> CellsOfLines(CellSet filled)
    {
        var cells = new List<Cell>();
        for (var y = 0; y < Side; y++)
            if (filled.HasRow(y)) cells.AddRange(GetRowCells(y));
        for (var x = 0; x < Side; x++)
            if (filled.HasColumn(x)) cells.AddRange(GetColumnCells(x));
        return cells;
    }

    bool CanPlaceFigure(FigureData figure, bool withLine)
    {
        var (taken, filled) = (TakenCells(), FilledCells());
        for (var y = 0; y <= Side - figure.Height; y++)
            for (var x = 0; x <= Side - figure.Width; x++)
            {
                var shape = figure.Shape.At(new(x, y));
                if (!shape.Overlaps(taken) && (!withLine || (filled | shape).CountLines() > 0)) return true;
            }

        return false;
    }

    CellSet TakenCells() => CellsFrom(BlockType.Blocked);

    /// <summary>The cells that count toward a full line.</summary>
    CellSet FilledCells() => CellsFrom(BlockType.Simple);

    CellSet CellsFrom(BlockType lowest)
    {
        var cells = new CellSet();
        foreach (var block in BlocksData)
            if (block.Type >= lowest) cells |= CellSet.Of(block.Cell);
        return cells;
    }
}
