/*
 * Tries each turn and column for the current piece, rates the field as it would be after the
 * landing, and steers to the cheapest place. Play runs a whole game on a bare tower at 60 steps
 * per second, while Steer can also be called alone to place one piece in a game that something
 * else steps. No randomness is added here, so the seed alone decides a game.
 */
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.FallingBlocks.Rules;

namespace Zentrix.Tests.Games.FallingBlocks;

/// <summary>A bot that keeps the tower low and without holes.</summary>
static class FallingBlocksBot
{
    const float SecondsToThink = 0.7f;

    /// <summary>Plays until the time is up or the tower reaches the top.</summary>
    public static Tower Play(int seed)
    {
        var (tower, thinkingTime) = (new Tower(seed), 0f);
        // The bot thinks anew for each piece, so it acts 0.7 seconds after the piece appears.
        tower.PieceChanged += () => thinkingTime = 0;
        for (var time = 0f; time < GameType.FallingBlocks.Rules.Seconds && !tower.IsOver; time += 1 / 60f)
        {
            thinkingTime += 1 / 60f;
            if (thinkingTime > SecondsToThink && !tower.IsDropping) Steer(tower);
            tower.Step(1 / 60f);
        }

        return tower;
    }

    public static void Steer(Tower tower)
    {
        var goal = Choose(tower);
        // A turn or move that changes nothing is blocked, and repeating it would never end. The
        // piece is then dropped from where it got to.
        while (tower.Piece.Turn != goal.Turn)
        {
            var turn = tower.Piece.Turn;
            tower.TurnRight();
            if (tower.Piece.Turn == turn) break;
        }

        while (tower.Piece.Position.X is var x && x != goal.Position.X)
        {
            tower.Move(goal.Position.X > x ? Cell.Right : Cell.Left);
            if (tower.Piece.Position.X == x) break;
        }

        tower.Drop();
    }

    /// <summary>
    /// Columns start at -2 because the box of a piece can stick out of the field while its cells
    /// are inside. Equal costs go to the first turn and column tried, and if nothing fits, the goal
    /// is the piece as it is.
    /// </summary>
    static Piece Choose(Tower tower) => (
        from turn in Enumerable.Range(0, 4)
        from column in Enumerable.Range(-2, Field.Width + 2)
        let piece = tower.Piece.Turned(turn) with { Position = tower.Piece.Position with { X = column } }
        where tower.Field.Fits(piece)
        let landed = tower.Field.Drop(piece)
        orderby CostOf(tower.Field, landed)
        select landed).FirstOrDefault(tower.Piece);

    /// <summary>
    /// Lower is better. Columns of height 3 and 5 without holes cost 0.51 * 8 + 0.18 * 2 = 4.44.
    /// Full rows are not removed before measuring, but each takes 3.8 off.
    /// </summary>
    static float CostOf(Field field, Piece piece)
    {
        var cells = piece.Cells.ToHashSet();
        var (holes, cost, before) = (0, 0f, 0);
        // Only rows that the piece touches can become full by its landing.
        var rows = cells.Select(cell => cell.Y).Distinct().Count(y => Enumerable.Range(0, Field.Width).All(x => IsFilled(new(x, y))));
        for (var x = 0; x < Field.Width; x++)
        {
            // The search starts two rows above the field, so that cells sticking out at the top
            // add to the height.
            var height = Field.Height + 2;
            while (height > 0 && !IsFilled(new(x, height - 1))) height--;
            for (var y = 0; y < height; y++) holes += IsFilled(new(x, y)) ? 0 : 1;
            cost += 0.51f * height + (x == 0 ? 0 : 0.18f * Math.Abs(height - before));
            before = height;
        }

        return cost + 0.9f * holes - 3.8f * rows;

        bool IsFilled(Cell cell) => cells.Contains(cell) || Field.Contains(cell) && field[cell] is not null;
    }
}
