namespace Velkor.Zentrix.Games.Blocks.Rules;

/// <summary>Clears full lines and returns their points.</summary>
public static class LineClearing
{
    public static ClearedLines Clear(Field field, GameConfig config)
    {
        var count = field.CountFullLines();
        var points = (uint)count * (config.DestroyedLinePoints + config.DestroyedLinesBonuses[count]);
        var blocks = new List<ClearedBlock>();
        // A cell where two lines cross counts only once: for the second line, it is already empty and worth nothing.
        foreach (var cell in field.GetFullLineCells())
        {
            points += field[cell].DestroyPoints;
            blocks.Add(new(cell, field[cell].Type));
            field.Clear(cell);
        }

        return new(count, points, blocks);
    }
}
