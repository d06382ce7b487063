namespace Velkor.Zentrix.Games.FallingBlocks.Rules;

/// <summary>A shape of four blocks.</summary>
public sealed class PieceKind
{
    readonly Cell[][] _turns = new Cell[4][];

    /// <param name="rows">The rows of a square, from the top; the piece turns within this square.</param>
    public PieceKind(string color, params string[] rows)
    {
        (Color, Size) = (color, rows.Length);
        _turns[0] = [.. from y in Enumerable.Range(0, Size) from x in Enumerable.Range(0, Size) where rows[Size - 1 - y][x] == '#' select new Cell(x, y)];
        for (var turn = 1; turn < 4; turn++) _turns[turn] = [.. _turns[turn - 1].Select(cell => new Cell(cell.Y, Size - 1 - cell.X))];
    }

    public string Color { get; }

    /// <summary>The side length of its square.</summary>
    public int Size { get; }

    /// <summary>The cells of the blocks within the square, after a number of quarter turns to the right.</summary>
    public IReadOnlyList<Cell> this[int turn] => _turns[turn];
}
