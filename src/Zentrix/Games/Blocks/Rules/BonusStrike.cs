/*
 * Lists the cells that a bonus hits, then adds up and empties them one by one. Empty cells are
 * listed too.
 */
namespace Velkor.Zentrix.Games.Blocks.Rules;

/// <summary>Clears all cells that a bonus hits, and returns their points.</summary>
public static class BonusStrike
{
    public static (uint Points, IReadOnlyList<ClearedBlock> Blocks) Hit(Field field, BonusData bonus, Cell target)
    {
        var points = 0u;
        var blocks = new List<ClearedBlock>();
        foreach (var cell in CellsOf(bonus.Type, target))
        {
            // This is the field's own object, which Clear overwrites, so points and type must be
            // read first.
            var block = field[cell];
            points += block.PlacePoints + block.DestroyPoints;
            blocks.Add(new(cell, block.Type));
            field.Clear(cell);
        }

        // The cast drops the fraction: 5 points times 1.5 give 7.
        return ((uint)(bonus.ScoreMultiplier * points), blocks);
    }

    /// <summary>
    /// A bomb in a corner keeps 4 of its 9 cells, since those outside the field are filtered out.
    /// </summary>
    public static IEnumerable<Cell> CellsOf(BonusType type, Cell target) => type switch
    {
        BonusType.Rocket => Field.GetRowCells(target.Y),
        BonusType.Ufo => Field.GetColumnCells(target.X),
        _ => Around(target).Where(Field.Contains),
    };

    static IEnumerable<Cell> Around(Cell target)
    {
        yield return target;
        for (var x = -1; x <= 1; x++)
            for (var y = -1; y <= 1; y++)
                if ((x, y) != (0, 0)) yield return target + new Cell(x, y);
    }
}
