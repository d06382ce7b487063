namespace Velkor.Zentrix.Games.FallingBlocks.Rules;

/// <summary>All blocks that have landed.</summary>
public sealed class Field
{
    public const int Width = 10;
    public const int Height = 20;

    readonly PieceKind?[,] _blocks = new PieceKind?[Width, Height];

    public static IEnumerable<Cell> Cells { get; } = [.. from y in Enumerable.Range(0, Height) from x in Enumerable.Range(0, Width) select new Cell(x, y)];

    /// <summary>The kind of piece that the block belonged to; null for an empty cell.</summary>
    public PieceKind? this[Cell cell]
    {
        get => _blocks[cell.X, cell.Y];
        set => _blocks[cell.X, cell.Y] = value;
    }

    /// <summary>True when a block has reached the top row.</summary>
    public bool IsFull => Enumerable.Range(0, Width).Any(x => _blocks[x, Height - 1] is not null);

    public static bool Contains(Cell cell) => cell is { X: >= 0 and < Width, Y: >= 0 and < Height };

    /// <summary>Returns whether the piece is on free cells. It may extend above the field, but not beyond the other sides.</summary>
    public bool Fits(Piece piece)
    {
        foreach (var cell in piece.Cells)
            if (cell is not { X: >= 0 and < Width, Y: >= 0 } || cell.Y < Height && this[cell] is not null) return false;
        return true;
    }

    /// <summary>Returns the piece where it would land.</summary>
    public Piece Drop(Piece piece)
    {
        while (piece.Moved(Cell.Down) is var lower && Fits(lower)) piece = lower;
        return piece;
    }

    public void Put(Piece piece)
    {
        foreach (var cell in piece.Cells)
            if (Contains(cell)) this[cell] = piece.Kind;
    }

    /// <summary>Removes the full rows, and returns their indexes from the bottom.</summary>
    public IReadOnlyList<int> ClearRows()
    {
        List<int> cleared = [];
        for (var y = 0; y < Height; y++)
        {
            var isFull = true;
            for (var x = 0; x < Width; x++) isFull &= _blocks[x, y] is not null;
            if (isFull) cleared.Add(y);
            else if (cleared.Count > 0) MoveRow(y, y - cleared.Count);
        }

        for (var y = Height - cleared.Count; y < Height; y++) MoveRow(null, y);
        return cleared;
    }

    void MoveRow(int? from, int to)
    {
        for (var x = 0; x < Width; x++) _blocks[x, to] = from is { } y ? _blocks[x, y] : null;
    }
}
