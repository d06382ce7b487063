/*
 * Tests the board, the bot and the boost meter of the sliding tiles without a screen. A push only
 * starts a move, so tests that need its outcome step the board until it rests. Starting numbers
 * are listed row by row from the top, with 0 for an empty cell.
 */
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.SlidingTiles.Rules;

namespace Zentrix.Tests.Games.SlidingTiles;

public sealed class RulesTests
{
    [Fact]
    public void The_same_seed_gives_the_same_game()
    {
        var (first, second) = (SlidingTilesBot.Play(7), SlidingTilesBot.Play(7));
        Assert.Equal((first.Score, first.Moves, first.HighestNumber), (second.Score, second.Moves, second.HighestNumber));
        Assert.True(first.HighestNumber >= 64);
    }

    [Theory]
    [InlineData("2 2 2 2", "4 4 0 0")]
    [InlineData("4 4 8 0", "8 8 0 0")]
    [InlineData("2 0 0 2", "4 0 0 0")]
    [InlineData("0 2 4 2", "2 4 2 0")]
    public void Equal_tiles_merge_once_in_a_move(string before, string after)
    {
        // One example serves all four directions, because its numbers are laid out from the edge
        // that the tiles are pushed to. Pushed right, "2 0 0 2" puts its first 2 at x = 3.
        foreach (var direction in (Cell[])[Cell.Left, Cell.Right, Cell.Up, Cell.Down])
        {
            var numbers = before.Split(' ').Select(int.Parse).ToList();
            // The tiles lie along an edge, listed from the side to which they are pushed.
            var cells = Enumerable.Range(0, 4).Select(i => direction.X + direction.Y > 0 ? 3 - i : i).Select(i => direction.X == 0 ? new Cell(0, i) : new Cell(i, 0)).ToList();
            var start = new int[16];
            // Row 3 comes first in the list, so cell (0, 3) has index 0 and cell (0, 0) has index
            // 12.
            foreach (var (cell, number) in cells.Zip(numbers)) start[(3 - cell.Y) * 4 + cell.X] = number;
            var board = new Board(seed: 1, start);
            Cell? added = null;
            board.Appeared += cell => added = cell;
            board.Push(direction);
            while (board.IsMoving) board.Step(Board.SecondsPerCell);
            // The tile added after the move may land among these cells, so it is read as 0.
            Assert.Equal(after, string.Join(' ', cells.Select(cell => cell == added ? 0 : board[cell])));
            Assert.NotNull(added);
        }
    }

    [Fact]
    public void A_push_that_moves_nothing_adds_no_tile()
    {
        // The four tiles fill a row and no neighbors are equal, so they can neither slide nor
        // merge to the left.
        var board = new Board(1, 2, 4, 2, 4);
        board.Push(Cell.Left);
        Assert.Equal((false, 1, 4), (board.IsMoving, board.Moves, Board.Cells.Count(cell => board[cell] != 0)));
    }

    [Fact]
    public void The_game_is_over_when_the_last_tile_leaves_no_move()
    {
        // Only the top row can move, to 4 8 16, which leaves one free cell at its right end. The
        // new tile fills it between 16 and 64, and no equal neighbors remain.
        var board = new Board(1, 0, 4, 8, 16, 8, 16, 32, 64, 4, 8, 16, 32, 16, 32, 64, 128);
        board.Push(Cell.Left);
        while (board.IsMoving) board.Step(Board.SecondsPerCell);
        Assert.True(board.IsOver);
    }

    [Fact]
    public void The_boost_meter_raises_the_multiplier_and_drains_after_a_delay()
    {
        var boost = new Boost();
        boost.Fill(0.3f);
        Assert.Equal(2, boost.Multiplier);
        // The delay outlasts 2.9 seconds, so the meter is untouched. The next 3 seconds pass it
        // and drain the multiplier back to 1.
        boost.Drain(2.9f);
        Assert.Equal(0.3f, boost.Meter);
        boost.Drain(3);
        Assert.Equal(1, boost.Multiplier);
        // Overfilling stops at a full meter of 1, which gives the multiplier 4.
        boost.Fill(5);
        Assert.Equal((1, 4), (boost.Meter, boost.Multiplier));
    }
}
