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
    public async Task A_game_is_played_until_the_time_is_up()
    {
        using var table = new FallingBlocksFixture(new(seed: 1));
        while (table.Host.TimeLeft.Value > TimeSpan.Zero) table.Play(pieces: 1);
        Assert.False(table.Tower.IsOver);
        table.Game.Run(3);
        Assert.True(table.Game.Sees("Rows"));
        table.Game.Tap("Submit score");
        Assert.Equal((uint)table.Tower.Score, (await table.Result).Score);
    }

    [Fact]
    public void A_finger_and_keys_steer_the_piece()
    {
        using var table = new FallingBlocksFixture(new(seed: 1));
        var (tower, start) = (table.Tower, table.Tower.Piece);
        App.Pointer.Press(new(300, 900));
        for (var x = 300; x <= 460; x += 10) Move(x, 900);
        Assert.Equal(start.Position.X + 2, tower.Piece.Position.X);
        App.Pointer.Release(App.Pointer.Position);
        App.Pointer.Press(new(300, 900));
        App.Pointer.Cancel();
        table.Game.Frame();
        Assert.Equal(0, tower.Piece.Turn);

        table.Game.Tap(new Vector2(300, 900));
        Assert.Equal(1, tower.Piece.Turn);

        App.Keyboard.Press(Key.Left);
        table.Game.Run(0.1);
        Assert.Equal(start.Position.X + 1, tower.Piece.Position.X);

        App.Pointer.Press(new(300, 900));
        for (var y = 900; y >= 740; y -= 10) Move(300, y);
        table.Game.Run(0.1);
        Assert.NotEqual(start.Kind, tower.Piece.Kind);

        void Move(float x, float y)
        {
            App.Pointer.Move(new(x, y));
            table.Game.Frame();
        }
    }

    [Fact]
    public void A_finger_that_outlasts_its_piece_steers_the_next_one_but_drops_none()
    {
        using var table = new FallingBlocksFixture(new(seed: 1));
        var landings = 0;
        table.Tower.Landed += _ => landings++;
        App.Pointer.Press(new(300, 900));
        while (landings == 0) table.Game.Frame();
        var start = table.Tower.Piece.Position.X;
        App.Pointer.Move(new(380, 900));
        table.Game.Frame();
        Assert.Equal(start + 1, table.Tower.Piece.Position.X);
        App.Pointer.Move(new(380, 700));
        table.Game.Run(0.2);
        Assert.Equal(1, landings);
    }

    [Fact]
    public void A_piece_that_was_let_go_in_time_still_lands()
    {
        using var table = new FallingBlocksFixture(new(seed: 1));
        table.Tower.Drop();
        table.Host.TimeIsUp!();
        Assert.True(table.Tower.Score > 0);
        Assert.Equal((uint)table.Tower.Score, table.Host.Score.Value);
    }

    [Fact]
    public void Blocks_that_a_piece_came_in_over_leave_no_pictures_behind()
    {
        var tower = new Tower(seed: 1);
        var row = Field.Height - 2;
        var gap = tower.Piece.Cells.First(cell => cell.Y == row).X;
        for (var x = 0; x < Field.Width; x++)
            if (x != gap) tower.Field[new(x, row)] = tower.Piece.Kind;
        using var table = new FallingBlocksFixture(tower);
        tower.Drop();
        table.Game.Run(1);
        Assert.Equal(1, tower.RowsCleared);
        Assert.Equal(
            Field.Cells.Count(cell => tower.Field[cell] is not null),
            table.Host.Node.FindAll<Image>().Count(image => image.Node.ActiveInHierarchy && image.Node.Parent!.Name == "Blocks"));
    }

    [Fact]
    public void A_pause_takes_the_finger_off_the_piece()
    {
        using var table = new FallingBlocksFixture(new(seed: 1));
        var start = table.Tower.Piece;
        App.Pointer.Press(table.Host.Node.Find<SidePanel>()!.HoldButton.Node.ScreenRect.Center);
        table.Game.Frame();
        table.Host.GoBack();
        App.Pointer.Release(App.Pointer.Position);
        table.Game.Run(0.5);
        table.Game.Tap("Continue");
        while (App.Clock.IsPaused) table.Game.Run(0.1);
        Assert.Null(table.Tower.Held);

        App.Pointer.Press(new(300, 900));
        table.Game.Frame();
        table.Host.GoBack();
        Drag(500);
        table.Game.Tap("Continue");
        while (App.Clock.IsPaused) table.Game.Run(0.1);
        Drag(700);
        Assert.Equal((start.Position.X, start.Turn), (table.Tower.Piece.Position.X, table.Tower.Piece.Turn));

        void Drag(float x)
        {
            App.Pointer.Move(new(x, 900));
            table.Game.Run(0.5);
        }
    }
}
