namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>Removes blocks from the field, with the chain reactions of the special blocks among them.</summary>
public sealed class Destruction
{
    readonly BlocksField _field;
    readonly List<Blast> _blasts = [];
    readonly Queue<(Cell Cell, Blast Trigger)> _specials = [];

    Destruction(BlocksField field) => _field = field;

    /// <summary>Clears all matches; those of more than three blocks create a special block.</summary>
    public static IReadOnlyList<Blast> ClearMatches(BlocksField field)
    {
        var destruction = new Destruction(field);
        foreach (var group in field.FindMatches()) destruction.ClearMatch(group);
        return destruction.Finish();
    }

    /// <summary>Removes all blocks of the target's color.</summary>
    public static IReadOnlyList<Blast> UseMagnet(BlocksField field, Cell target)
    {
        var destruction = new Destruction(field);
        destruction.Destroy(new(BlastCause.Magnet, target), CellsOf(field, field[target].Color));
        return destruction.Finish();
    }

    public static IReadOnlyList<Blast> UseHammer(BlocksField field, Cell target)
    {
        var destruction = new Destruction(field);
        destruction.Destroy(new(BlastCause.Hammer, target), [target]);
        return destruction.Finish();
    }

    void ClearMatch(List<Cell> group)
    {
        var color = _field[group[0]].Color;
        var blast = new Blast(BlastCause.Match, group[0]);
        Destroy(blast, group);
        if (group.Count > 3 && blast.Blocks.Count > 0) blast.Created = new(blast.Blocks[0].Cell, new(color, SpecialFor(group)));
    }

    static BlockType SpecialFor(List<Cell> group)
    {
        var longestRow = group.CountBy(cell => cell.Y).Max(row => row.Value);
        var longestColumn = group.CountBy(cell => cell.X).Max(column => column.Value);
        if (longestRow >= 5 || longestColumn >= 5) return BlockType.SpecialLightning;
        if (group.Count > 4) return BlockType.SpecialBomb;
        return longestRow == 4 ? BlockType.SpecialHorizontalRocket : BlockType.SpecialVerticalRocket;
    }

    /// <summary>Special blocks stay until it is their turn to go off.</summary>
    void Destroy(Blast blast, IEnumerable<Cell> cells)
    {
        _blasts.Add(blast);
        foreach (var cell in cells)
            if (_field[cell].IsSpecial) _specials.Enqueue((cell, blast));
            else if (_field[cell].IsFree) Take(cell, blast);
    }

    void Take(Cell cell, Blast blast)
    {
        blast.Blocks.Add(new(cell, _field[cell]));
        _field[cell] = Block.Empty;
    }

    IReadOnlyList<Blast> Finish()
    {
        while (_specials.TryDequeue(out var next))
            if (_field[next.Cell].IsSpecial) SetOff(next.Cell, next.Trigger);

        // Placed last, so that a new special block isn't set off by the clearing that creates it.
        foreach (var blast in _blasts)
            if (blast.Created is { } special) _field[special.Cell] = special.Block;
        return _blasts;
    }

    void SetOff(Cell cell, Blast trigger)
    {
        var special = _field[cell];
        var blast = new Blast(CauseOf(special.Type), cell, trigger);
        Take(cell, blast);
        Destroy(blast, blast.Cause switch
        {
            BlastCause.VerticalRocket => [.. Line(cell, Cell.Up), .. Line(cell, Cell.Down)],
            BlastCause.HorizontalRocket => [.. Line(cell, Cell.Right), .. Line(cell, Cell.Left)],
            BlastCause.Bomb => Around(cell),
            _ => CellsOf(_field, special.Color),
        });
    }

    static BlastCause CauseOf(BlockType special) => special switch
    {
        BlockType.SpecialVerticalRocket => BlastCause.VerticalRocket,
        BlockType.SpecialHorizontalRocket => BlastCause.HorizontalRocket,
        BlockType.SpecialBomb => BlastCause.Bomb,
        _ => BlastCause.Lightning,
    };

    static IEnumerable<Cell> Line(Cell from, Cell direction)
    {
        for (var cell = from + direction; BlocksField.Contains(cell); cell += direction) yield return cell;
    }

    /// <summary>Returns the cells up to two steps away, the nearest first.</summary>
    static IEnumerable<Cell> Around(Cell center) =>
        BlocksField.Cells.Where(cell => cell.DistanceTo(center) is 1 or 2).OrderBy(cell => cell.DistanceTo(center));

    static IEnumerable<Cell> CellsOf(BlocksField field, BlockColor color) => BlocksField.Cells.Where(cell => field[cell].Color == color);
}
