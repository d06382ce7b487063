namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>The field of tiles, and the search for matches.</summary>
public sealed class TileField
{
    /// <summary>The number of cells in a row or column.</summary>
    public const int Side = 7;

    readonly Tile[,] _tiles = new Tile[Side, Side];

    /// <summary>All cells, column by column from the left, each column from the bottom.</summary>
    public static IReadOnlyList<Cell> Cells { get; } =
        [.. from x in Enumerable.Range(0, Side) from y in Enumerable.Range(0, Side) select new Cell(x, y)];

    public Tile this[Cell cell]
    {
        get => _tiles[cell.X, cell.Y];
        set => _tiles[cell.X, cell.Y] = value;
    }

    public static bool Contains(Cell cell) => cell is { X: >= 0 and < Side, Y: >= 0 and < Side };

    public TileField Copy()
    {
        var copy = new TileField();
        Array.Copy(_tiles, copy._tiles, _tiles.Length);
        return copy;
    }

    public void Swap(Cell a, Cell b) => (this[a], this[b]) = (this[b], this[a]);

    public bool HasMovableTile(Cell cell) => Contains(cell) && this[cell].IsMovable;

    public bool AreNeighbors(Cell a, Cell b) => a.DistanceTo(b) == 1 && HasMovableTile(a) && HasMovableTile(b);

    /// <summary>Returns whether the two cells are neighbors and swapping them makes a match.</summary>
    public bool CanSwap(Cell a, Cell b)
    {
        if (!AreNeighbors(a, b)) return false;
        Swap(a, b);
        var matches = IsInLine(a) || IsInLine(b);
        Swap(a, b);
        return matches;
    }

    /// <summary>Returns all swaps that make a match, each only once.</summary>
    public IEnumerable<(Cell A, Cell B)> PossibleSwaps()
    {
        foreach (var cell in Cells)
        {
            if (CanSwap(cell, cell + Cell.Right)) yield return (cell, cell + Cell.Right);
            if (CanSwap(cell, cell + Cell.Up)) yield return (cell, cell + Cell.Up);
        }
    }

    /// <summary>Finds the matches: connected tiles of one color that stand in lines of at least three.</summary>
    public List<List<Cell>> FindMatches()
    {
        var groups = new List<List<Cell>>();
        var seen = new HashSet<Cell>();
        foreach (var cell in Cells)
        {
            if (!this[cell].IsMovable) continue;
            var group = new List<Cell>();
            Search(cell, seen, group);
            if (group.Count > 0) groups.Add(group);
        }

        return groups;
    }

    bool Matches(Cell a, Cell b) => HasMovableTile(b) && this[a].Color == this[b].Color;

    bool IsInLine(Cell cell) =>
        CountAlike(cell, Cell.Left) + CountAlike(cell, Cell.Right) >= 2 || CountAlike(cell, Cell.Up) + CountAlike(cell, Cell.Down) >= 2;

    int CountAlike(Cell cell, Cell direction)
    {
        var count = 0;
        for (var next = cell + direction; Matches(cell, next); next += direction) count++;
        return count;
    }

    // A depth-first search. The order matters, since a new special tile is created in the first cell of the group: neighbors are visited
    // before the cell between them.
    void Search(Cell cell, HashSet<Cell> seen, List<Cell> group)
    {
        if (!seen.Add(cell)) return;
        SearchLine(cell, cell + Cell.Left, cell + Cell.Right, seen, group);
        SearchLine(cell, cell + Cell.Up, cell + Cell.Down, seen, group);
    }

    void SearchLine(Cell middle, Cell before, Cell after, HashSet<Cell> seen, List<Cell> group)
    {
        var (hasBefore, hasAfter) = (Matches(middle, before), Matches(middle, after));
        if (hasBefore) Search(before, seen, group);
        if (hasAfter) Search(after, seen, group);
        if (!hasBefore || !hasAfter) return;
        foreach (var cell in (ReadOnlySpan<Cell>)[middle, before, after])
            if (!group.Contains(cell)) group.Add(cell);
    }
}
