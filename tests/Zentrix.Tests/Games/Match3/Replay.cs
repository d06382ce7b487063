/*
 * Rebuilds a game on its own copy of the starting field, using only the steps that the puzzle
 * reports. Swaps, clears, falls and shuffles change the field through two checked operations, one
 * that empties a cell and one that fills it. The caller passes the steps in order and then
 * compares the field and the points with the puzzle.
 */
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Match3.Rules;

namespace Zentrix.Tests.Games.Match3;

/// <summary>Replays a game from its steps, as the view does, and fails if a tile is lost or duplicated.</summary>
sealed class Replay(TileField start)
{
    int _moves = Puzzle.MaxMoves;

    public TileField Field { get; } = start.Copy();

    public int Points { get; private set; }

    public void Play(IEnumerable<Step> steps)
    {
        foreach (var step in steps) Play(step);
    }

    void Play(Step step)
    {
        switch (step)
        {
            // A swap without a match reaches no case, so it changes neither the field nor the move
            // count.
            case SwapStep { HasMatch: true } swap:
                Field.Swap(swap.A, swap.B);
                _moves = swap.MovesLeft;
                break;
            case ClearStep clear:
                Clear(clear);
                break;
            case FallStep fall:
                Move(fall.Moves);
                break;
            case ShuffleStep shuffle:
                Assert.Equal(TileField.Cells.Count, shuffle.Moves.Count);
                Move(shuffle.Moves);
                break;
        }
    }

    void Clear(ClearStep clear)
    {
        foreach (var (cell, tile) in clear.Blasts.SelectMany(blast => blast.Tiles))
        {
            Take(cell, tile);
            Points++;
        }
        // An extra move must be announced exactly when the count rises: from 8 to 9 needs the
        // flag, from 8 to 8 forbids it.
        Assert.Equal(clear.MovesLeft > _moves, clear.HasExtraMove);
        _moves = clear.MovesLeft;
        // Created tiles come last, because their cells must first be emptied by the blasts.
        foreach (var blast in clear.Blasts)
            if (blast.Created is { } special) Put(special.Cell, special.Tile);
    }

    void Move(IReadOnlyList<TileMove> moves)
    {
        // All tiles are lifted before any is put down, since a target cell may still hold a tile
        // that moves later in the list. A start outside the field belongs to a new tile, so there
        // is nothing to lift.
        foreach (var move in moves)
            if (TileField.Contains(move.From)) Take(move.From, move.Tile);
        foreach (var move in moves) Put(move.To, move.Tile);
    }

    void Take(Cell cell, Tile tile)
    {
        Assert.Equal(tile, Field[cell]);
        Field[cell] = Tile.Empty;
    }

    void Put(Cell cell, Tile tile)
    {
        Assert.Equal(Tile.Empty, Field[cell]);
        Field[cell] = tile;
    }
}
