using Velkor.Zentrix.Games.Match3.Rules;

namespace Zentrix.Tests.Games.Match3;

/// <summary>A bot that makes the swap with the best immediate result, and saves the hammer and the mixer for the end.</summary>
static class Match3Bot
{
    /// <summary>Boosters cost no move, so the bot uses them all before the end.</summary>
    public static IReadOnlyList<Step> Play(Puzzle puzzle)
    {
        if (puzzle.Find(BoosterType.Magnet).IsReady)
            return puzzle.Use(BoosterType.Magnet, TileField.Cells.MaxBy(cell => puzzle.Field[cell].Color == puzzle.Goal));

        var swaps = puzzle.Field.PossibleSwaps().ToList();
        if (puzzle.MovesLeft <= 1 || swaps.Count == 0)
        {
            if (puzzle.Find(BoosterType.Hammer).IsReady)
                return puzzle.Use(BoosterType.Hammer, TileField.Cells.MaxBy(cell => Value(puzzle, field => Destruction.UseHammer(field, cell))));
            if (puzzle.Find(BoosterType.Mixer).IsReady) return puzzle.Use(BoosterType.Mixer);
        }

        var (a, b) = swaps.MaxBy(swap => Value(puzzle, field =>
        {
            field.Swap(swap.A, swap.B);
            return Destruction.ClearMatches(field);
        }));
        return puzzle.Swap(a, b);
    }

    static int Value(Puzzle puzzle, Func<TileField, IReadOnlyList<Blast>> act)
    {
        var value = 0;
        foreach (var blast in act(puzzle.Field.Copy()))
            value += blast.Tiles.Sum(placed => placed.Tile.Color == puzzle.Goal ? 5 : 1) + (blast.Created is null ? 0 : 8);
        return value;
    }
}
