/*
 * Checks the Match-3 rules without a screen, on hand-built fields and on puzzles with known
 * layouts. The tests on fields call the destruction rules directly and inspect the blasts, while
 * the tests on puzzles swap tiles or use a booster and inspect the returned steps. The helpers at
 * the end turn two-digit cell names into fields whose only possible match is the one the test
 * places.
 */
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Match3;
using Velkor.Zentrix.Games.Match3.Rules;

namespace Zentrix.Tests.Games.Match3;

public sealed class RulesTests
{
    // Cells are written as two digits, the column and the row.
    [Theory]
    [InlineData("00 10 20", null, "")]
    [InlineData("00 10 20 01", null, "")]
    [InlineData("00 10 20 30", TileType.SpecialHorizontalRocket, "20")]
    [InlineData("00 01 02 03", TileType.SpecialVerticalRocket, "02")]
    [InlineData("00 10 20 30 40", TileType.SpecialLightning, "30")]
    [InlineData("00 10 20 01 02", TileType.SpecialBomb, "10")]
    [InlineData("02 12 22 32 11 10", TileType.SpecialBomb, "22")]
    public void The_shape_of_a_match_determines_its_special_tile(string cells, TileType? special, string place)
    {
        var field = FieldWith(TileType.Simple, cells);

        var blast = Assert.Single(Destruction.ClearMatches(field));

        Assert.Equal(special, blast.Created?.Tile.Type);
        // Three in a row, with or without a loose neighbor, create nothing, so there is no place
        // to compare.
        if (blast.Created is not { } created) return;
        Assert.Equal(At(place), created.Cell);
        Assert.Equal(created.Tile, field[created.Cell]);
    }

    [Theory]
    [InlineData(TileType.SpecialHorizontalRocket, "02 12 22 32 42 52 62")]
    [InlineData(TileType.SpecialVerticalRocket, "20 21 22 23 24 25 26")]
    [InlineData(TileType.SpecialBomb, "22 02 12 32 42 20 21 23 24 11 31 13 33")]
    [InlineData(TileType.SpecialLightning, "22 66 46")]
    public void Each_special_tile_clears_its_own_area(TileType special, string cells)
    {
        var field = FieldWith(special, "22");
        // These two extra yellow tiles matter only to the lightning, which clears its own color
        // wherever it is. They lie outside the row, the column and the bomb's area around 22, so
        // the other cases also prove that they are left alone.
        field[At("66")] = field[At("46")] = new(TileColor.Yellow);

        var blasts = Destruction.UseHammer(field, At("22"));

        // The last blast is the special tile's own, and the first is the hammer's, which must be
        // named as its trigger. Sets are compared, so the order of the cells is free.
        Assert.Equal(Cells(cells).ToHashSet(), [.. blasts[^1].Tiles.Select(placed => placed.Cell)]);
        Assert.Equal(blasts[0], blasts[^1].Trigger);
    }

    [Fact]
    public void Special_tiles_trigger_each_other_once_but_not_the_one_just_created()
    {
        // The match in row 0 sets off a chain: the rocket at 00 clears column 0 and hits 04, which
        // clears row 4 and hits 24, which clears column 2. That column ends at 20, where the match
        // of four has just created a rocket that must survive.
        var field = FieldWith(TileType.Simple, "10 20 30");
        field[At("00")] = new(TileColor.Yellow, TileType.SpecialVerticalRocket);
        field[At("04")] = new(TileColor.Red, TileType.SpecialHorizontalRocket);
        field[At("24")] = new(TileColor.Red, TileType.SpecialVerticalRocket);

        var blasts = Destruction.ClearMatches(field);

        // The first blast has no trigger, and each later one names the blast just before it.
        Assert.Equal([null, .. blasts.SkipLast(1)], blasts.Select(blast => blast.Trigger));
        Assert.Equal(new Tile(TileColor.Yellow, TileType.SpecialHorizontalRocket), field[At("20")]);
        // The blasts cross, for example at 04 in both column 0 and row 4, yet a cell may be
        // reported only once.
        var cleared = blasts.SelectMany(blast => blast.Tiles).Select(placed => placed.Cell).ToList();
        Assert.Equal(cleared.Distinct(), cleared);
    }

    /// <summary>
    /// Four simple tiles in this row would create a horizontal rocket, so the missing creation is
    /// due to the tile type and not to the shape.
    /// </summary>
    [Fact]
    public void A_match_of_only_special_tiles_creates_no_new_one() =>
        Assert.All(Destruction.ClearMatches(FieldWith(TileType.SpecialBomb, "00 10 20 30")), blast => Assert.Null(blast.Created));

    [Fact]
    public void Both_swaps_of_the_tutorial_work_with_every_random_seed()
    {
        for (var seed = 0; seed < 500; seed++)
        {
            var puzzle = new Puzzle(seed, Layout.Tutorial);

            // A single clear step with three tiles also proves that no seed drops new tiles that
            // go on to match after the first swap.
            Assert.Equal(3, Assert.Single(puzzle.Swap(new(3, 1), new(2, 1)).OfType<ClearStep>()).Blasts.Sum(blast => blast.Tiles.Count));
            // Only the first clear is examined here, so later matches among the fallen tiles may
            // differ between seeds.
            var clear = puzzle.Swap(new(4, 3), new(4, 2)).OfType<ClearStep>().First();
            Assert.Equal(TileType.SpecialHorizontalRocket, Assert.Single(clear.Blasts).Created?.Tile.Type);
            Assert.Equal(9, clear.MovesLeft);
        }
    }

    [Theory]
    [InlineData(TileType.SpecialHorizontalRocket, BlastCause.HorizontalRocket)]
    [InlineData(TileType.SpecialVerticalRocket, BlastCause.VerticalRocket)]
    [InlineData(TileType.SpecialBomb, BlastCause.Bomb)]
    [InlineData(TileType.SpecialLightning, BlastCause.Lightning)]
    public void The_test_layout_of_a_special_tile_triggers_it(TileType special, BlastCause cause)
    {
        var steps = new Puzzle(1, Layout.With(special)).Swap(new(3, 4), new(3, 3));

        // Other blasts may occur in the same step, but exactly one must have this cause.
        Assert.Single(steps.OfType<ClearStep>().First().Blasts, blast => blast.Cause == cause);
    }

    [Fact]
    public void Tiles_fall_past_locked_cells()
    {
        // The locked cell is in the middle of seven rows, at (0, 3), directly above the tile that
        // the hammer removes.
        var puzzle = new Puzzle(1, new(
            "b g b g b g b",
            "g b g b g b g",
            "r g b g b g b",
            "# b g b g b g",
            "o g b g b g b",
            "g b g b g b g",
            "b g b g b g b"));

        var fall = puzzle.Use(BoosterType.Hammer, new(0, 2)).OfType<FallStep>().First();

        // The tile above the lock drops two rows, from 4 to 2, and the rest drop one. Row 7 is
        // just outside the field, where the new tile starts.
        Assert.Equal([(new(0, 4), new(0, 2)), (new(0, 5), new(0, 4)), (new(0, 6), new(0, 5)), (new Cell(0, 7), new Cell(0, 6))],
            fall.Moves.Select(move => (move.From, move.To)));
        Assert.Equal(Tile.Locked, puzzle.Field[new(0, 3)]);
    }

    [Fact]
    public void A_swap_without_a_match_costs_nothing_and_distant_cells_cannot_be_swapped()
    {
        var puzzle = new Puzzle(1, Layout.Tutorial);

        // The failed swap is still reported as one step, with the full number of moves. Cells two
        // apart or outside the field give no steps at all.
        Assert.Equal([new SwapStep(new(0, 0), new(0, 1), HasMatch: false, Puzzle.MaxMoves)], puzzle.Swap(new(0, 0), new(0, 1)));
        Assert.Empty(puzzle.Swap(new(3, 1), new(1, 1)));
        Assert.Empty(puzzle.Swap(new(6, 0), new(7, 0)));
        Assert.Equal((Puzzle.MaxMoves, 0), (puzzle.MovesLeft, puzzle.Score));
    }

    [Fact]
    public void Drop_chances_are_the_same_for_all_colors_and_columns()
    {
        Assert.Equal(Match3Content.Colors.Count, Match3Content.SpawnChances.Count);
        // Each row holds the chances of one color and each column those of one field column. One
        // distinct sum means that all the sums are equal.
        Assert.Single(Match3Content.SpawnChances.Select(row => row.Sum()).Distinct());
        Assert.Single(Enumerable.Range(0, TileField.Side).Select(x => Match3Content.SpawnChances.Sum(row => row[x])).Distinct());
    }

    /// <summary>Returns a field with yellow tiles in these cells, among others that don't match.</summary>
    static TileField FieldWith(TileType type, string yellow)
    {
        var field = new TileField();
        // Neighbors differ by one in X + Y, so this checkerboard never puts two equal colors side
        // by side and adds no match of its own.
        foreach (var cell in TileField.Cells) field[cell] = new((cell.X + cell.Y) % 2 == 0 ? TileColor.Blue : TileColor.Green);
        foreach (var cell in Cells(yellow)) field[cell] = new(TileColor.Yellow, type);
        return field;
    }

    static IEnumerable<Cell> Cells(string cells) => cells.Split(' ').Select(At);

    /// <summary>
    /// Subtracting '0' turns a digit into its number, so "20" is column 2, row 0. One digit is
    /// enough for seven columns and rows.
    /// </summary>
    static Cell At(string cell) => new(cell[0] - '0', cell[1] - '0');
}
