using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.SlidingTiles.Rules;

namespace Zentrix.Tests.Games.SlidingTiles;

/// <summary>A bot that keeps high tiles in a corner if possible.</summary>
static class SlidingTilesBot
{
    static readonly Cell[] Directions = [Cell.Down, Cell.Left, Cell.Right, Cell.Up];

    /// <summary>Makes this many moves, or plays a whole game.</summary>
    public static Board Play(int seed, int moves = int.MaxValue)
    {
        var board = new Board(seed);
        while (board.Moves < moves && !board.IsOver)
        {
            if (!board.IsMoving) board.Push(Choose(board));
            board.Step(Board.SecondsPerCell);
        }

        return board;
    }

    public static Cell Choose(Board board) => Directions.First(direction => CanPush(board, direction));

    static bool CanPush(Board board, Cell direction) => Board.Cells.Any(cell =>
        board[cell] != 0 && cell + direction is { X: >= 0 and < Board.Side, Y: >= 0 and < Board.Side } next && (board[next] == 0 || board[next] == board[cell]));
}
