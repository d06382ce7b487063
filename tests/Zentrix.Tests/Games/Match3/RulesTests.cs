using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Match3;
using Velkor.Zentrix.Games.Match3.Rules;

namespace Zentrix.Tests.Games.Match3;

public sealed class RulesTests
{
    [Theory]
    [InlineData("00 10 20", null, "")]
    [InlineData("00 10 20 01", null, "")]
    [InlineData("00 10 20 30", BlockType.SpecialHorizontalRocket, "20")]
    [InlineData("00 01 02 03", BlockType.SpecialVerticalRocket, "02")]
    [InlineData("00 10 20 30 40", BlockType.SpecialLightning, "30")]
    [InlineData("00 10 20 01 02", BlockType.SpecialBomb, "10")]
    [InlineData("02 12 22 32 11 10", BlockType.SpecialBomb, "22")]
    public void The_shape_of_a_match_determines_its_special_tile(string cells, BlockType? special, string place)
    {
        var field = FieldWith(BlockType.Simple, cells);

        var blast = Assert.Single(Destruction.ClearMatches(field));

        Assert.Equal(special, blast.Created?.Block.Type);
        if (blast.Created is not { } created) return;
        Assert.Equal(At(place), created.Cell);
        Assert.Equal(created.Block, field[created.Cell]);
    }

    [Theory]
    [InlineData(BlockType.SpecialHorizontalRocket, "02 12 22 32 42 52 62")]
    [InlineData(BlockType.SpecialVerticalRocket, "20 21 22 23 24 25 26")]
    [InlineData(BlockType.SpecialBomb, "22 02 12 32 42 20 21 23 24 11 31 13 33")]
    [InlineData(BlockType.SpecialLightning, "22 66 46")]
    public void Each_special_tile_clears_its_own_area(BlockType special, string cells)
    {
        var field = FieldWith(special, "22");
        field[At("66")] = field[At("46")] = new(BlockColor.Yellow);

        var blasts = Destruction.UseHammer(field, At("22"));

        Assert.Equal(Cells(cells).ToHashSet(), [.. blasts[^1].Blocks.Select(placed => placed.Cell)]);
        Assert.Equal(blasts[0], blasts[^1].Trigger);
    }

    [Fact]
    public void Special_tiles_trigger_each_other_once_but_not_the_one_just_created()
    {
        var field = FieldWith(BlockType.Simple, "10 20 30");
        field[At("00")] = new(BlockColor.Yellow, BlockType.SpecialVerticalRocket);
        field[At("04")] = new(BlockColor.Red, BlockType.SpecialHorizontalRocket);
        field[At("24")] = new(BlockColor.Red, BlockType.SpecialVerticalRocket);

        var blasts = Destruction.ClearMatches(field);

        Assert.Equal([null, .. blasts.SkipLast(1)], blasts.Select(blast => blast.Trigger));
        Assert.Equal(new Block(BlockColor.Yellow, BlockType.SpecialHorizontalRocket), field[At("20")]);
        var cleared = blasts.SelectMany(blast => blast.Blocks).Select(placed => placed.Cell).ToList();
        Assert.Equal(cleared.Distinct(), cleared);
    }

    [Fact]
    public void A_match_of_only_special_tiles_creates_no_new_one() =>
        Assert.All(Destruction.ClearMatches(FieldWith(BlockType.SpecialBomb, "00 10 20 30")), blast => Assert.Null(blast.Created));

    [Fact]
    public void Both_swaps_of_the_tutorial_work_with_every_random_seed()
    {
        for (var seed = 0; seed < 500; seed++)
        {
            var puzzle = new Puzzle(seed, Layout.Tutorial);

            Assert.Equal(3, Assert.Single(puzzle.Swap(new(3, 1), new(2, 1)).OfType<ClearStep>()).Blasts.Sum(blast => blast.Blocks.Count));
            var clear = puzzle.Swap(new(4, 3), new(4, 2)).OfType<ClearStep>().First();
            Assert.Equal(BlockType.SpecialHorizontalRocket, Assert.Single(clear.Blasts).Created?.Block.Type);
            Assert.Equal(9, clear.MovesLeft);
        }
    }

    [Theory]
    [InlineData(BlockType.SpecialHorizontalRocket, BlastCause.HorizontalRocket)]
    [InlineData(BlockType.SpecialVerticalRocket, BlastCause.VerticalRocket)]
    [InlineData(BlockType.SpecialBomb, BlastCause.Bomb)]
    [InlineData(BlockType.SpecialLightning, BlastCause.Lightning)]
    public void The_test_layout_of_a_special_tile_triggers_it(BlockType special, BlastCause cause)
    {
        var steps = new Puzzle(1, Layout.With(special)).Swap(new(3, 4), new(3, 3));

        Assert.Single(steps.OfType<ClearStep>().First().Blasts, blast => blast.Cause == cause);
    }

    [Fact]
    public void Blocks_fall_past_locked_cells()
    {
        var puzzle = new Puzzle(1, new(
            "b g b g b g b",
            "g b g b g b g",
            "r g b g b g b",
            "# b g b g b g",
            "o g b g b g b",
            "g b g b g b g",
            "b g b g b g b"));

        var fall = puzzle.Use(BoosterType.Hammer, new(0, 2)).OfType<FallStep>().First();

        Assert.Equal([(new(0, 4), new(0, 2)), (new(0, 5), new(0, 4)), (new(0, 6), new(0, 5)), (new Cell(0, 7), new Cell(0, 6))],
            fall.Moves.Select(move => (move.From, move.To)));
        Assert.Equal(Block.Locked, puzzle.Field[new(0, 3)]);
    }

    [Fact]
    public void A_swap_without_a_match_costs_nothing_and_distant_cells_cannot_be_swapped()
    {
        var puzzle = new Puzzle(1, Layout.Tutorial);

        Assert.Equal([new SwapStep(new(0, 0), new(0, 1), HasMatch: false, Puzzle.MaxMoves)], puzzle.Swap(new(0, 0), new(0, 1)));
        Assert.Empty(puzzle.Swap(new(3, 1), new(1, 1)));
        Assert.Empty(puzzle.Swap(new(6, 0), new(7, 0)));
        Assert.Equal((Puzzle.MaxMoves, 0), (puzzle.MovesLeft, puzzle.Score));
    }

    [Fact]
    public void Drop_chances_are_the_same_for_all_colors_and_columns()
    {
        Assert.Equal(Match3Content.Colors.Count, Match3Content.DropChances.Count);
        Assert.Single(Match3Content.DropChances.Select(row => row.Sum()).Distinct());
        Assert.Single(Enumerable.Range(0, BlocksField.Side).Select(x => Match3Content.DropChances.Sum(row => row[x])).Distinct());
    }

    /// <summary>Returns a field with yellow blocks in these cells, among others that don't match.</summary>
    static BlocksField FieldWith(BlockType type, string yellow)
    {
        var field = new BlocksField();
        foreach (var cell in BlocksField.Cells) field[cell] = new((cell.X + cell.Y) % 2 == 0 ? BlockColor.Blue : BlockColor.Green);
        foreach (var cell in Cells(yellow)) field[cell] = new(BlockColor.Yellow, type);
        return field;
    }

    static IEnumerable<Cell> Cells(string cells) => cells.Split(' ').Select(At);

    static Cell At(string cell) => new(cell[0] - '0', cell[1] - '0');
}
