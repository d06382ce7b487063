namespace Velkor.Zentrix.Games.Blocks.Rules;

/// <summary>
/// A bitboard of the field: one bit per cell, so that whole lines are tested in one operation and looking ahead is cheap.
/// </summary>
public readonly record struct CellSet(ulong Bits)
{
    const ulong Row = 0xFF;
    const ulong Column = 0x0101_0101_0101_0101;

    public static CellSet Of(Cell cell) => new(1ul << (cell.Y * Field.Side + cell.X));

    /// <summary>Returns the same shape with its lower left corner on this cell. It must not reach out of the field.</summary>
    public CellSet At(Cell anchor) => new(Bits << (anchor.Y * Field.Side + anchor.X));

    public bool Overlaps(CellSet other) => (Bits & other.Bits) != 0;

    public bool HasRow(int y) => Has(Row << (y * Field.Side));

    public bool HasColumn(int x) => Has(Column << x);

    /// <summary>Returns the number of full rows and columns.</summary>
    public int CountLines()
    {
        var count = 0;
        for (var i = 0; i < Field.Side; i++)
        {
            if (HasRow(i)) count++;
            if (HasColumn(i)) count++;
        }

        return count;
    }

    public static CellSet operator |(CellSet a, CellSet b) => new(a.Bits | b.Bits);

    bool Has(ulong bits) => (Bits & bits) == bits;
}
