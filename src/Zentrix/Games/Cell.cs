namespace Velkor.Zentrix.Games;

/// <summary>A cell of a game's field: X is the column from the left, Y the row from the bottom.</summary>
public readonly record struct Cell(int X, int Y)
{
    public static readonly Cell Left = new(-1, 0);
    public static readonly Cell Right = new(1, 0);
    public static readonly Cell Up = new(0, 1);
    public static readonly Cell Down = new(0, -1);

    /// <summary>The Manhattan distance.</summary>
    public int DistanceTo(Cell other) => Math.Abs(X - other.X) + Math.Abs(Y - other.Y);

    public static Cell operator +(Cell a, Cell b) => new(a.X + b.X, a.Y + b.Y);

    public static Cell operator -(Cell a, Cell b) => new(a.X - b.X, a.Y - b.Y);
}
