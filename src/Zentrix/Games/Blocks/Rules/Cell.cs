namespace Velkor.Zentrix.Games.Blocks.Rules;

/// <summary>A place on a grid: x is the column from the left, y the row from the bottom.</summary>
public readonly record struct Cell(int X, int Y)
{
    public static Cell operator +(Cell a, Cell b) => new(a.X + b.X, a.Y + b.Y);

    public static Cell operator -(Cell a, Cell b) => new(a.X - b.X, a.Y - b.Y);
}
