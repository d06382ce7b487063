/*
 * Sends touches, keys and the back action to a hosted game, and reads the results from its tower
 * and host. Seed 1 gives the tests the same pieces on each run. Input is handled while frames run,
 * so the tests move the pointer in small steps with frames between them. The first test lets the
 * bot play, and the others steer the piece themselves or change the tower directly.
 */
using System.Numerics;
using Velkor.Engine;
using Velkor.Engine.Input;
using Velkor.Engine.Widgets;
using Velkor.Zentrix.Games.FallingBlocks.Panels;
using Velkor.Zentrix.Games.FallingBlocks.Rules;

namespace Zentrix.Tests.Games.FallingBlocks;

public sealed class GameTests
{
    [Fact]
    public async Task A_game_can_be_played_until_the_time_is_up()
    {
        using var fixture = new FallingBlocksFixture(new(seed: 1));
        while (fixture.Host.TimeLeft.Value > TimeSpan.Zero) fixture.Play(pieces: 1);
        // The bot has to survive, so that it is the time limit that ends the game.
        Assert.False(fixture.Tower.IsOver);
        fixture.Game.Run(3);
        Assert.True(fixture.Game.Sees("Rows"));
        fixture.Game.Tap("Submit score");
        Assert.Equal((uint)fixture.Tower.Score, (await fixture.Result).Score);
    }

    [Fact]
    public void Touch_and_keys_steer_the_piece()
    {
        using var fixture = new FallingBlocksFixture(new(seed: 1));
        var (tower, start) = (fixture.Tower, fixture.Tower.Piece);
        App.Pointer.Press(new(300, 900));
        // A drag of 160 pixels moves the piece by two columns, so one column takes about 80.
        for (var x = 300; x <= 460; x += 10) Move(x, 900);
        Assert.Equal(start.Position.X + 2, tower.Piece.Position.X);
        App.Pointer.Release(App.Pointer.Position);
        App.Pointer.Press(new(300, 900));
        // A cancelled touch is not a tap, so the piece must not turn.
        App.Pointer.Cancel();
        fixture.Game.Frame();
        Assert.Equal(0, tower.Piece.Turn);

        fixture.Game.Tap(new Vector2(300, 900));
        Assert.Equal(1, tower.Piece.Turn);

        App.Keyboard.Press(Key.Left);
        fixture.Game.Run(0.1);
        // The key takes back one of the two columns from the drag.
        Assert.Equal(start.Position.X + 1, tower.Piece.Position.X);

        // Lowering y by 160 pixels drops the piece. It lands within the 0.1 seconds, and with this
        // seed the next piece is of another kind.
        App.Pointer.Press(new(300, 900));
        for (var y = 900; y >= 740; y -= 10) Move(300, y);
        fixture.Game.Run(0.1);
        Assert.NotEqual(start.Kind, tower.Piece.Kind);

        void Move(float x, float y)
        {
            App.Pointer.Move(new(x, y));
            fixture.Game.Frame();
        }
    }

    [Fact]
    public void A_drag_continues_with_the_next_piece_but_cannot_drop_it()
    {
        using var fixture = new FallingBlocksFixture(new(seed: 1));
        var landings = 0;
        fixture.Tower.Landed += _ => landings++;
        // The finger stays down while the first piece falls by itself, so the touch is older than
        // the second piece.
        App.Pointer.Press(new(300, 900));
        while (landings == 0) fixture.Game.Frame();
        var start = fixture.Tower.Piece.Position.X;
        App.Pointer.Move(new(380, 900));
        fixture.Game.Frame();
        Assert.Equal(start + 1, fixture.Tower.Piece.Position.X);
        // These 200 pixels would be enough for a drop, and 0.2 seconds enough to land, but this
        // touch began with the earlier piece.
        App.Pointer.Move(new(380, 700));
        fixture.Game.Run(0.2);
        Assert.Equal(1, landings);
    }

    [Fact]
    public void A_piece_dropped_before_the_time_is_up_still_lands_and_scores()
    {
        using var fixture = new FallingBlocksFixture(new(seed: 1));
        fixture.Tower.Drop();
        // Called with no frame after the drop, so the piece is still on its way when the time
        // ends. Its points must reach the host's score too.
        fixture.Host.TimeIsUp!();
        Assert.True(fixture.Tower.Score > 0);
        Assert.Equal((uint)fixture.Tower.Score, fixture.Host.Score.Value);
    }

    [Fact]
    public void A_piece_that_overlaps_blocks_when_it_appears_leaves_no_stray_images()
    {
        // The row is filled before the game opens, except for one column that the piece covers.
        // The piece therefore overlaps blocks from its first frame, and completes the row where it
        // lands.
        var tower = new Tower(seed: 1);
        var row = Field.Height - 2;
        var gap = tower.Piece.Cells.First(cell => cell.Y == row).X;
        for (var x = 0; x < Field.Width; x++)
            if (x != gap) tower.Field[new(x, row)] = tower.Piece.Kind;
        using var fixture = new FallingBlocksFixture(tower);
        tower.Drop();
        fixture.Game.Run(1);
        Assert.Equal(1, tower.RowsCleared);
        // An overlapped cell is a single block on the field, so an image left over from the piece
        // would make the second count larger.
        Assert.Equal(
            Field.Cells.Count(cell => tower.Field[cell] is not null),
            fixture.Host.Node.FindAll<Image>().Count(image => image.Node.ActiveInHierarchy && image.Node.Parent!.Name == "Blocks"));
    }

    [Fact]
    public void A_pause_cancels_touches_on_the_hold_button_and_the_piece()
    {
        using var fixture = new FallingBlocksFixture(new(seed: 1));
        var start = fixture.Tower.Piece;
        App.Pointer.Press(fixture.Host.Node.Find<SidePanel>()!.HoldButton.Node.ScreenRect.Center);
        fixture.Game.Frame();
        // The pause begins between press and release, so the release must not count as a click on
        // the button.
        fixture.Host.GoBack();
        App.Pointer.Release(App.Pointer.Position);
        fixture.Game.Run(0.5);
        fixture.Game.Tap("Continue");
        while (App.Clock.IsPaused) fixture.Game.Run(0.1);
        Assert.Null(fixture.Tower.Held);

        App.Pointer.Press(new(300, 900));
        fixture.Game.Frame();
        fixture.Host.GoBack();
        // The finger moves during the pause and again after it. Either move would shift the piece
        // by columns if the touch were still followed.
        Drag(500);
        fixture.Game.Tap("Continue");
        while (App.Clock.IsPaused) fixture.Game.Run(0.1);
        Drag(700);
        // The height is left out, because the piece keeps falling while the clock runs.
        Assert.Equal((start.Position.X, start.Turn), (fixture.Tower.Piece.Position.X, fixture.Tower.Piece.Turn));

        void Drag(float x)
        {
            App.Pointer.Move(new(x, 900));
            fixture.Game.Run(0.5);
        }
    }
}
