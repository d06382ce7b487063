namespace Velkor.Zentrix.Games.FallingBlocks.Rules;

/// <param name="Position">The cell of the lower left corner of the piece's square.</param>
/// <param name="Turn">The number of quarter turns to the right, from 0 to 3.</param>
public readonly record struct Piece(PieceKind Kind, Cell Position, int Turn = 0)
{
    public IEnumerable<Cell> Cells
    {
        get
        {
            foreach (var cell in Kind[Turn]) yield return Position + cell;
        }
    }

    public Piece Moved(Cell offset) => this with { Position = Position + offset };

    /// <summary>Negative numbers turn the piece to the left.</summary>
    public Piece Turned(int turns) => this with { Turn = (Turn + turns) & 3 };
}
