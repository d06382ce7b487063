/*
 * Empties cells of a field and returns the blasts that did it, for scoring and animation. Each
 * public entry makes a short-lived instance, hands the first cells to Destroy and must then call
 * Finish, which works off the queue of special tiles hit so far. SetOff turns each of them into a
 * blast of its own, whose Destroy call may queue more, so the chain spreads breadth first until
 * the queue is empty. The field is changed in place, and the gaps are left for the caller to fill.
 */
namespace Velkor.Zentrix.Games.Match3.Rules;

/// <summary>Removes tiles from the field, with the chain reactions of the special tiles among them.</summary>
public sealed class Destruction
{
    readonly TileField _field;
    readonly List<Blast> _blasts = [];
    readonly Queue<(Cell Cell, Blast Trigger)> _specials = [];

    Destruction(TileField field) => _field = field;

    /// <summary>Clears all matches; those of more than three tiles create a special tile.</summary>
    public static IReadOnlyList<Blast> ClearMatches(TileField field)
    {
        var destruction = new Destruction(field);
        foreach (var group in field.FindMatches()) destruction.ClearMatch(group);
        return destruction.Finish();
    }

    /// <summary>Removes all tiles of the target's color.</summary>
    public static IReadOnlyList<Blast> UseMagnet(TileField field, Cell target)
    {
        var destruction = new Destruction(field);
        destruction.Destroy(new(BlastCause.Magnet, target), CellsOf(field, field[target].Color));
        return destruction.Finish();
    }

    public static IReadOnlyList<Blast> UseHammer(TileField field, Cell target)
    {
        var destruction = new Destruction(field);
        // A special tile as target is only queued here, so the hammer's blast stays without tiles
        // and Finish sets the special off.
        destruction.Destroy(new(BlastCause.Hammer, target), [target]);
        return destruction.Finish();
    }

    void ClearMatch(List<Cell> group)
    {
        // Read first, because Destroy empties the cell.
        var color = _field[group[0]].Color;
        var blast = new Blast(BlastCause.Match, group[0]);
        Destroy(blast, group);
        // Specials are queued rather than added to Tiles, so a group of nothing but specials
        // creates no new one.
        if (group.Count > 3 && blast.Tiles.Count > 0) blast.Created = new(blast.Tiles[0].Cell, new(color, SpecialFor(group)));
    }

    /// <summary>
    /// A row of five gives lightning; an L of two lines of three has five cells and gives a bomb; a
    /// column of four gives a vertical rocket.
    /// </summary>
    static TileType SpecialFor(List<Cell> group)
    {
        var longestRow = group.CountBy(cell => cell.Y).Max(row => row.Value);
        var longestColumn = group.CountBy(cell => cell.X).Max(column => column.Value);
        if (longestRow >= 5 || longestColumn >= 5) return TileType.SpecialLightning;
        if (group.Count > 4) return TileType.SpecialBomb;
        return longestRow == 4 ? TileType.SpecialHorizontalRocket : TileType.SpecialVerticalRocket;
    }

    /// <summary>Special tiles stay until it is their turn to go off.</summary>
    void Destroy(Blast blast, IEnumerable<Cell> cells)
    {
        _blasts.Add(blast);
        foreach (var cell in cells)
            if (_field[cell].IsSpecial) _specials.Enqueue((cell, blast));
            else if (_field[cell].IsMovable) Take(cell, blast);
    }

    void Take(Cell cell, Blast blast)
    {
        blast.Tiles.Add(new(cell, _field[cell]));
        _field[cell] = Tile.Empty;
    }

    IReadOnlyList<Blast> Finish()
    {
        // Crossing blasts can queue a cell twice; the first entry empties it, so the check skips
        // the second.
        while (_specials.TryDequeue(out var next))
            if (_field[next.Cell].IsSpecial) SetOff(next.Cell, next.Trigger);

        // Placed last, so that a new special tile isn't set off by the clearing that creates it.
        foreach (var blast in _blasts)
            if (blast.Created is { } special) _field[special.Cell] = special.Tile;
        return _blasts;
    }

    void SetOff(Cell cell, Blast trigger)
    {
        var special = _field[cell];
        var blast = new Blast(CauseOf(special.Type), cell, trigger);
        // Taken before Destroy, so that the special comes first in Tiles and lightning, which hits
        // its own color, doesn't queue itself again.
        Take(cell, blast);
        Destroy(blast, blast.Cause switch
        {
            BlastCause.VerticalRocket => [.. Line(cell, Cell.Up), .. Line(cell, Cell.Down)],
            BlastCause.HorizontalRocket => [.. Line(cell, Cell.Right), .. Line(cell, Cell.Left)],
            BlastCause.Bomb => Around(cell),
            _ => CellsOf(_field, special.Color),
        });
    }

    static BlastCause CauseOf(TileType special) => special switch
    {
        TileType.SpecialVerticalRocket => BlastCause.VerticalRocket,
        TileType.SpecialHorizontalRocket => BlastCause.HorizontalRocket,
        TileType.SpecialBomb => BlastCause.Bomb,
        _ => BlastCause.Lightning,
    };

    static IEnumerable<Cell> Line(Cell from, Cell direction)
    {
        for (var cell = from + direction; TileField.Contains(cell); cell += direction) yield return cell;
    }

    /// <summary>Returns the cells up to two steps away, the nearest first.</summary>
    static IEnumerable<Cell> Around(Cell center) =>
        TileField.Cells.Where(cell => cell.DistanceTo(center) is 1 or 2).OrderBy(cell => cell.DistanceTo(center));

    static IEnumerable<Cell> CellsOf(TileField field, TileColor color) => TileField.Cells.Where(cell => field[cell].Color == color);
}
