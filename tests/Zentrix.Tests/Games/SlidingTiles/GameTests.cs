using Velkor.Engine;
using Velkor.Engine.Input;

namespace Zentrix.Tests.Games.SlidingTiles;

public sealed class GameTests
{
    [Fact]
    public async Task A_game_is_played_with_the_finger_to_its_end()
    {
        using var table = new SlidingTilesFixture(new(seed: 1));
        table.Start();
        table.Play();
        table.Game.Run(4);
        Assert.True(table.Game.Sees("Highest tile"));
        table.Game.Tap("Submit score");
        Assert.Equal((uint)table.Board.Score, (await table.Result).Score);
    }

    [Fact]
    public void A_key_held_on_pushes_until_nothing_moves_any_more()
    {
        using var table = new SlidingTilesFixture(new(seed: 1));
        table.Start();
        App.Keyboard.Press(Key.Left);
        table.Game.Run(10);
        var moves = table.Board.Moves;
        Assert.InRange(moves, 2, 20);
        table.Game.Run(1);
        Assert.Equal(moves, table.Board.Moves);
        App.Keyboard.Press(Key.Down);
        table.Game.Run(1);
        Assert.True(table.Board.Moves > moves);
    }

    /// <summary>Only the lights behind it move, which takes every third frame.</summary>
    [Fact]
    public void A_board_at_rest_needs_few_pictures_even_after_a_hint()
    {
        using var table = new SlidingTilesFixture(new(seed: 1));
        table.Start();
        table.Game.Run(5);
        table.Play(moves: 5);
        table.Game.Run(30);
        var pictures = 0;
        for (var frame = 0; frame < 60; frame++)
        {
            table.Game.Frame();
            if (!table.Game.HasChanged) continue;
            table.Game.Draw(0.1f).Dispose();
            pictures++;
        }

        Assert.InRange(pictures, 1, 21);
    }
}
