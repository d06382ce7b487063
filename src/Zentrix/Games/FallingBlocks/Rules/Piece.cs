namespace Velkor.Zentrix.Games.FallingBlocks.Rules;

/// <param name="Position">The lower left corner of its square on the field.</param>
/// <param name="Turn">How often it was turned to the right, from 0 to 3.</param>
public readonly record struct Piece(PieceKind Kind, Cell Position, int Turn = 0)
{
    public IEnumerable<Cell> Cells
    {
        get
        {
            foreach (var cell in Kind[Turn]) yield return Position + cell;
        }
    }

    public Piece Moved(Cell way) => this with { Position = Position + way };

    /// <summary>Any number of turns, to the left if it is negative.</summary>
    public Piece Turned(int turns) => this with { Turn = (Turn + turns) & 3 };
}
