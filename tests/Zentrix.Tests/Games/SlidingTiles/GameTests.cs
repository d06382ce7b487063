/*
 * Drives the sliding-tiles game through its screen, by touch and by keyboard, and checks what the
 * board and the player's result show. Each test starts its own fixture with the same seed and
 * advances time by hand.
 */
using Velkor.Engine;
using Velkor.Engine.Input;

namespace Zentrix.Tests.Games.SlidingTiles;

public sealed class GameTests
{
    [Fact]
    public async Task A_game_can_be_played_by_touch_to_its_end()
    {
        using var fixture = new SlidingTilesFixture(new(seed: 1));
        fixture.Start();
        fixture.Play();
        fixture.Game.Run(4);
        Assert.True(fixture.Game.Sees("Highest tile"));
        fixture.Game.Tap("Submit score");
        Assert.Equal((uint)fixture.Board.Score, (await fixture.Result).Score);
    }

    [Fact]
    public void Holding_a_key_repeats_the_move_until_nothing_moves()
    {
        using var fixture = new SlidingTilesFixture(new(seed: 1));
        fixture.Start();
        App.Keyboard.Press(Key.Left);
        fixture.Game.Run(10);
        // The key is never released, so an unchanged count one second later means that the board
        // is blocked to the left, not that the repeating has ended.
        var moves = fixture.Board.Moves;
        Assert.InRange(moves, 2, 20);
        fixture.Game.Run(1);
        Assert.Equal(moves, fixture.Board.Moves);
        App.Keyboard.Press(Key.Down);
        fixture.Game.Run(1);
        Assert.True(fixture.Board.Moves > moves);
    }

    /// <summary>Only the decorative lights in the background move, in every third frame.</summary>
    [Fact]
    public void An_idle_board_is_rarely_redrawn_even_after_a_hint()
    {
        using var fixture = new SlidingTilesFixture(new(seed: 1));
        fixture.Start();
        fixture.Game.Run(5);
        fixture.Play(moves: 5);
        // The long run lets the moves and the hint finish before redraws are counted.
        fixture.Game.Run(30);
        var redraws = 0;
        for (var frame = 0; frame < 60; frame++)
        {
            fixture.Game.Frame();
            if (!fixture.Game.HasChanged) continue;
            fixture.Game.Draw(0.1f).Dispose();
            redraws++;
        }

        // Sixty frames with a change in every third give 20 redraws, and one more is tolerated.
        // None at all would mean that the lights stand still.
        Assert.InRange(redraws, 1, 21);
    }
}
