namespace Velkor.Zentrix.Games.Blocks.Rules;

/// <summary>A figure to be placed: its shape, and the blocks that it is made of.</summary>
public sealed class FigureData
{
    public FigureData(string name, int id, bool[,] mask)
    {
        (Name, Id, Mask) = (name, id, mask);
        (Width, Height) = (mask.GetLength(0), mask.GetLength(1));
        BlocksData = new BlockData?[Width, Height];
        Cells = [.. AllCells().Where(cell => mask[cell.X, cell.Y])];
        Shape = Cells.Aggregate(new CellSet(), (shape, cell) => shape | CellSet.Of(cell));
    }

    public string Name { get; }

    /// <summary>The ID of its <see cref="FigureConfig"/>.</summary>
    public int Id { get; }

    public int Width { get; }

    public int Height { get; }

    public bool[,] Mask { get; }

    /// <summary>The filled cells, row by row from the bottom, each row from the left.</summary>
    public Cell[] Cells { get; }

    /// <summary>The same cells as a bitboard.</summary>
    public CellSet Shape { get; }

    /// <summary>One block per filled cell, set by <see cref="FillWith"/>.</summary>
    public BlockData?[,] BlocksData { get; }

    /// <summary>The ID of the <see cref="BlockConfig"/> that gives the figure its color.</summary>
    public int MainBlockId { get; private set; }

    public void FillWith(BlockConfig color)
    {
        MainBlockId = color.Id;
        foreach (var cell in Cells) BlocksData[cell.X, cell.Y] = color.GetData(cell);
    }

    /// <summary>Returns the same shape after a number of quarter turns counter-clockwise.</summary>
    public FigureData Turned(int quarters)
    {
        var mask = Mask;
        for (; quarters > 0; quarters--) mask = TurnCounterClockwise(mask);
        return new FigureData(Name, Id, mask);
    }

    static bool[,] TurnCounterClockwise(bool[,] mask)
    {
        var (width, height) = (mask.GetLength(0), mask.GetLength(1));
        var turned = new bool[height, width];
        for (var x = 0; x < width; x++)
            for (var y = 0; y < height; y++)
                turned[height - 1 - y, x] = mask[x, y];
        return turned;
    }

    IEnumerable<Cell> AllCells()
    {
        for (var y = 0; y < Height; y++)
            for (var x = 0; x < Width; x++)
                yield return new Cell(x, y);
    }
}
