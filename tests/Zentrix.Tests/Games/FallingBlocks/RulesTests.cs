/*
 * Tests the tower without a host or graphics, by calling its actions and stepping its time
 * directly. The test framework creates a new instance for each case, so each starts with a fresh
 * tower from seed 1. Fill prepares rows, Wait lets time pass, and Land drops the current piece and
 * steps until the tower reports the landing.
 */
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.FallingBlocks.Rules;

namespace Zentrix.Tests.Games.FallingBlocks;

public sealed class RulesTests
{
    readonly Tower _tower = new(seed: 1);

    [Fact]
    public void The_same_seed_gives_the_same_game()
    {
        var (first, second) = (FallingBlocksBot.Play(7), FallingBlocksBot.Play(7));
        Assert.Equal((first.Score, first.RowsCleared, first.LevelNumber), (second.Score, second.RowsCleared, second.LevelNumber));
        // Makes sure that the two equal games were long ones, and not two that ended at once.
        Assert.True(first.RowsCleared > 20);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(4)]
    public void A_landed_piece_scores_for_its_speed_and_for_cleared_rows(int rows)
    {
        // These rows are full before the piece arrives. The landing must clear them even if the
        // piece fills no cell in them.
        Fill(rows);
        // This block lies above the full rows, and moves down when they are cleared.
        _tower.Field[new(0, rows)] = _tower.Piece.Kind;
        Wait(2.5f);
        Land();
        Assert.Equal(rows, _tower.RowsCleared);
        // The part for speed is 16 - 2 + 1 = 15 times the points per second with 0, 1 and 4 rows
        // alike, and only the part for rows differs.
        Assert.Equal((16 - 2 + 1) * FallingBlocksContent.PointsPerSecondSaved + FallingBlocksContent.RowPoints[rows], _tower.Score);
        // The extra block started at height `rows`, so it has moved down by exactly the cleared
        // rows.
        Assert.NotNull(_tower.Field[new(0, 0)]);
        Assert.False(_tower.IsOver);
    }

    [Fact]
    public void A_piece_without_room_to_turn_moves_aside()
    {
        while (_tower.Piece.Kind.Size != 4) Land();
        // Once turned, the piece stands upright in the third column of its box. At the left wall
        // the box therefore starts at -2. The next turn needs all four columns, so the piece has
        // to move to 0.
        _tower.TurnRight();
        for (var i = 0; i < Field.Width; i++) _tower.Move(Cell.Left);
        Assert.Equal(-2, _tower.Piece.Position.X);
        _tower.TurnRight();
        Assert.Equal((2, 0), (_tower.Piece.Turn, _tower.Piece.Position.X));
    }

    [Fact]
    public void A_dropped_piece_cannot_be_steered()
    {
        var piece = _tower.Piece;
        _tower.Drop();
        _tower.Move(Cell.Left);
        _tower.TurnRight();
        // Even its position is unchanged, because Drop moves nothing before the next step.
        Assert.Equal(piece, _tower.Piece);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    [InlineData(144)]
    public void Pieces_fall_equally_fast_at_every_frame_rate(int frames)
    {
        var hasLanded = false;
        _tower.Landed += _ => hasLanded = true;
        // The piece falls this many rows, and rests for the time of one more before it lands. The
        // extra 0.05 seconds leave room for the last step, which takes 1/30 second at the lowest
        // rate.
        var rows = _tower.Piece.Position.Y - _tower.Field.Drop(_tower.Piece).Position.Y;
        Assert.InRange(SecondsToLand(), (rows + 1) * FallingBlocksContent.SecondsPerRow, (rows + 1) * FallingBlocksContent.SecondsPerRow + 0.05f);
        _tower.Drop();
        // A dropped piece takes a short time that does not depend on the frame rate either.
        Assert.InRange(SecondsToLand(), 0.05f, 0.11f);

        float SecondsToLand()
        {
            var steps = 0;
            // The flag is reset here, because the handler has already set it for the first piece
            // when the second is timed.
            for (hasLanded = false; !hasLanded; steps++) _tower.Step(1f / frames);
            return (float)steps / frames;
        }
    }

    [Fact]
    public void A_piece_is_held_once_for_each_landing()
    {
        var (first, second) = (_tower.Piece.Kind, _tower.Next[0]);
        _tower.Hold();
        // The second call must do nothing, or it would swap the first piece back.
        _tower.Hold();
        Assert.Equal((first, second), (_tower.Held, _tower.Piece.Kind));
        Land();
        _tower.Hold();
        // After a landing, holding works again and brings back the piece put aside before.
        Assert.Equal(first, _tower.Piece.Kind);
    }

    [Fact]
    public void The_game_ends_when_the_tower_reaches_the_top()
    {
        for (var pieces = 0; !_tower.IsOver; pieces++)
        {
            // Unsteered pieces pile up in the middle. The limit makes the test fail instead of
            // looping forever if the game does not end.
            Assert.True(pieces < 20);
            Land();
        }
    }

    void Fill(int rows)
    {
        for (var y = 0; y < rows; y++)
            for (var x = 0; x < Field.Width; x++) _tower.Field[new(x, y)] = _tower.Piece.Kind;
    }

    void Wait(float seconds)
    {
        for (; seconds > 0; seconds -= 0.1f) _tower.Step(0.1f);
    }

    /// <summary>
    /// Returns after the landing, so the caller goes on with the next piece, or with a finished
    /// game.
    /// </summary>
    void Land()
    {
        var hasLanded = false;
        _tower.Landed += _ => hasLanded = true;
        _tower.Drop();
        while (!hasLanded) _tower.Step(0);
    }
}
