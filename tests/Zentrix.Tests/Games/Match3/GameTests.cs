/*
 * Plays the match-3 game through its touch, keyboard and window input and compares three things:
 * the puzzle, which holds the rules and is ahead of the display, the scene that animates its
 * steps, and the host's score and time. Each test creates a Match3Fixture, with a seed or a layout
 * where the tiles matter, and calls WaitUntilReady before acting, since moves are accepted only
 * when the field is at rest. In the layout with the special bomb, swapping (3, 4) and (3, 3) is a
 * valid move, which many tests use.
 */
using Velkor.Engine;
using Velkor.Engine.Input;
using Velkor.Framework.Console;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Match3;
using Velkor.Zentrix.Games.Match3.Rules;
using Velkor.Zentrix.Sounds;

namespace Zentrix.Tests.Games.Match3;

public sealed class GameTests
{
    [Fact]
    public async Task A_game_can_be_played_by_touch_to_its_end()
    {
        using var fixture = new Match3Fixture(seed: 2);
        fixture.WaitUntilReady();
        Assert.Equal(120, fixture.Match.Host.TimeLeft.Value!.Value.TotalSeconds);
        while (fixture.Match.AcceptsInput)
        {
            fixture.Game.Run(0.3);
            Assert.True(fixture.ShowsField());
            var (a, b) = fixture.Puzzle.Field.PossibleSwaps().First();
            // Alternates between both ways to swap: dragging when the number of moves left is
            // even, tapping the two tiles when it is odd.
            if (fixture.Puzzle.MovesLeft % 2 == 0) fixture.Drag(a, b);
            else
            {
                fixture.Tap(a);
                fixture.Tap(b);
            }

            fixture.WaitUntilReady();
        }

        fixture.Game.Run(4);
        fixture.Game.Tap("Submit score");
        var (score, stats) = await fixture.Result;
        // The loop ends when input is no longer accepted. The result must name the used-up moves
        // as the reason, not the time.
        Assert.Equal(((uint)fixture.Puzzle.Score, "moves_over"), (score, stats!["result"]));
    }

    [Fact]
    public async Task A_winning_move_fixes_the_final_score_before_its_points_are_shown()
    {
        using var fixture = new Match3Fixture(seed: 7);
        fixture.WaitUntilReady();
        fixture.Win();
        var score = (uint)fixture.Puzzle.Score;
        // The puzzle already knows the full score and has made it final, while the host's visible
        // score is still zero.
        Assert.Equal((score, 0u), (fixture.FinalScore, fixture.Match.Host.Score.Value));
        // The music plays until the last move's animation ends. Only then the points for the victory are added.
        for (var frames = 0; frames < 600 && App.Sounds.IsPlaying(Clips.GameMusic); frames++) fixture.Game.Frame();
        // At this point the host has the points of the matches only. The bonus for winning and the
        // one for each unused move follow during the next seconds.
        Assert.Equal(score - Puzzle.WinPoints - fixture.Puzzle.MovesLeft * Puzzle.MovePoints, fixture.Match.Host.Score.Value);
        fixture.Game.Run(9);
        Assert.Equal(score, fixture.Match.Host.Score.Value);
        fixture.Game.Tap("Submit score");
        Assert.Equal(score, (await fixture.Result).Score);
    }

    [Fact]
    public void A_swap_without_a_match_is_reversed_and_costs_only_time()
    {
        using var fixture = new Match3Fixture(layout: Layout.With(TileType.SpecialBomb));
        fixture.WaitUntilReady();

        // These tiles make no match, so the field is busy until they have moved back.
        fixture.Drag(new(0, 0), new(1, 0));
        Assert.False(fixture.Match.AcceptsInput);
        var timeLeft = fixture.Match.Host.TimeLeft.Value;
        // The target lies outside the field. It is tried once while the tiles are moving and once
        // at rest, and must do nothing either time.
        fixture.Drag(new(0, 0), new(-1, 0));
        fixture.WaitUntilReady();
        // The time runs on while the swap is reversed; the moves left and the score stay
        // untouched.
        Assert.True(fixture.Match.Host.TimeLeft.Value < timeLeft);
        fixture.Drag(new(0, 0), new(-1, 0));
        fixture.Game.Run(0.3);

        Assert.True(fixture.ShowsField());
        Assert.Equal((Puzzle.MaxMoves, 0), (fixture.Puzzle.MovesLeft, fixture.Puzzle.Score));
    }

    [Fact]
    public void A_tile_grabbed_while_others_fall_can_be_dragged_once_they_have_landed()
    {
        using var fixture = new Match3Fixture(layout: Layout.With(TileType.SpecialBomb));
        fixture.WaitUntilReady();
        fixture.Drag(new(3, 4), new(3, 3));
        while (!fixture.Match.Scene.Field.Shows(fixture.Puzzle.Field)) fixture.Game.Frame();
        var (a, b) = fixture.Puzzle.Field.PossibleSwaps().First();
        App.Pointer.Press(fixture.Match.Scene.Field.ScreenPositionOf(a));
        fixture.Game.Frame();
        Assert.False(fixture.Match.AcceptsInput);
        fixture.WaitUntilReady();
        // The pointer has been down since before the landing. Moving it now must complete the
        // drag, which is the second move after the one with the bomb.
        App.Pointer.Move(fixture.Match.Scene.Field.ScreenPositionOf(b));
        fixture.Game.Frame();
        Assert.Equal(2u, fixture.Puzzle.Stats.Moves);
    }

    [Fact]
    public void A_touch_on_a_vanished_tile_does_not_drag_the_one_that_replaces_it()
    {
        using var fixture = new Match3Fixture(seed: 2, Layout.With(TileType.SpecialBomb));
        fixture.WaitUntilReady();
        fixture.Drag(new(3, 4), new(3, 3));
        var (field, cell) = (fixture.Match.Scene.Field, new Cell(3, 2));
        var (view, tile) = (field[cell]!, field[cell]!.Tile);
        App.Pointer.Press(field.ScreenPositionOf(cell));
        fixture.WaitUntilReady();
        // Makes sure that the case is a hard one: the cell has the same view and an equal tile as
        // before, so comparing these cannot reveal that the touched tile is gone.
        Assert.True(field[cell] == view && view.Tile == tile);
        App.Pointer.Move(field.ScreenPositionOf(cell + Cell.Left));
        fixture.Game.Frame();
        // A started swap would block the input, so accepted input shows that nothing was dragged.
        Assert.True(fixture.Match.AcceptsInput);
    }

    [Fact]
    public void The_game_continues_if_showing_a_step_fails()
    {
        using var fixture = new Match3Fixture(layout: Layout.With(TileType.SpecialBomb));
        fixture.WaitUntilReady();
        // Removes a view that the next move needs, so that its animation fails.
        fixture.Match.Scene.Field.Take(new(3, 3));
        fixture.Drag(new(3, 4), new(3, 3));
        fixture.Game.Run(0.1);
        // After the failure, the scene must catch up with the puzzle at once: the field, the score
        // and the boosters' charges.
        Assert.True(fixture.Match.AcceptsInput && fixture.ShowsField());
        Assert.Equal((uint)fixture.Puzzle.Score, fixture.Match.Host.Score.Value);
        var magnet = fixture.Puzzle.Find(BoosterType.Magnet);
        Assert.True(magnet.Missing < magnet.Charge && fixture.Game.Sees($"{magnet.Charge - magnet.Missing}/{magnet.Charge}"));
    }

    [Fact]
    public async Task Leaving_during_a_move_keeps_its_points()
    {
        using var fixture = new Match3Fixture(layout: Layout.With(TileType.SpecialBomb));
        fixture.WaitUntilReady();
        fixture.Drag(new(3, 4), new(3, 3));
        // The puzzle has counted the move already, but the host receives its points only while the
        // move is shown. Leaving must not lose the difference.
        Assert.Equal(0u, fixture.Match.Host.Score.Value);
        fixture.Leave(() => Assert.True(fixture.Game.Sees($"{fixture.Puzzle.Score}")));
        Assert.Equal((uint)fixture.Puzzle.Score, (await fixture.Result).Score);
    }

    [Fact]
    public void The_game_ends_on_time_even_while_a_booster_target_is_being_chosen()
    {
        using var fixture = new Match3Fixture();
        fixture.WaitUntilReady();
        fixture.Game.Tap("Hammer");
        fixture.Game.Run(0.5);
        // Calls the handler directly instead of letting the 120 seconds pass.
        fixture.Match.Host.TimeIsUp!();
        fixture.Game.Run(0.5);
        Assert.True(fixture.Game.Sees("Time's up!") && !fixture.Game.Sees("Pick a tile to smash"));
        // The hammer must not work any more after the end, so this tap leaves the score at zero.
        fixture.Tap(new(3, 3));
        Assert.Equal((0, Match3FinishReason.TimerEnd), (fixture.Puzzle.Score, fixture.Puzzle.FinishReason));
    }

    [Fact]
    public void A_move_counts_fully_if_the_time_runs_out_while_it_is_paused()
    {
        using var fixture = new Match3Fixture(layout: Layout.With(TileType.SpecialBomb));
        fixture.WaitUntilReady();
        fixture.Drag(new(3, 4), new(3, 3));
        App.Keyboard.Press(Key.Escape);
        fixture.Game.Run(0.5);
        Assert.Equal((uint)fixture.Puzzle.Score, fixture.PausedScore!.Score);
        // The first pause is free for an hour.
        fixture.Game.Time.Advance(3600 + 120);
        fixture.Game.Run(0.1);
        // The free hour and then the whole 120 seconds have passed within the pause. The final
        // score contains the complete move, although its animation is still unfinished and needs
        // the next seconds to end.
        Assert.Equal((uint)fixture.Puzzle.Score, fixture.FinalScore);
        fixture.Game.Run(8);
        Assert.True(fixture.Game.Sees("Submit score") && fixture.Game.Sees("Time's up!"));
    }

    [Fact]
    public void A_distant_tap_or_a_booster_clears_the_selection_and_a_swipe_smashes_no_tile()
    {
        using var fixture = new Match3Fixture(layout: Layout.With(TileType.SpecialBomb));
        fixture.WaitUntilReady();
        // The second tap is too far from the first for a swap. It must clear the selection without
        // selecting its own tile, or the third tap would already swap (3, 4) and (3, 3).
        Tap(new(0, 0));
        Tap(new(3, 4));
        Tap(new(3, 3));
        fixture.Game.Tap("Hammer");
        fixture.Game.Run(0.5);
        // While a target is being chosen, a swipe is no choice. Escape then leaves this mode.
        fixture.Drag(new(0, 0), new(1, 0));
        App.Keyboard.Press(Key.Escape);
        fixture.Game.Run(0.5);
        // The tile at (3, 3) was selected before the hammer. If it still were, this tap would
        // count as a move; instead it selects (3, 4), and the next tap swaps.
        Tap(new(3, 4));
        Assert.Equal((0u, false), (fixture.Puzzle.Stats.Moves, fixture.Puzzle.Stats.IsHammerUsed));
        Tap(new(3, 3));
        Assert.Equal(1u, fixture.Puzzle.Stats.Moves);

        void Tap(Cell cell)
        {
            fixture.Tap(cell);
            fixture.Game.Run(0.3);
        }
    }

    [Fact]
    public void A_canceled_press_does_not_use_the_hammer()
    {
        using var fixture = new Match3Fixture();
        fixture.WaitUntilReady();
        fixture.Game.Tap("Hammer");
        fixture.Game.Run(0.5);
        App.Pointer.Press(fixture.Match.Scene.Field.ScreenPositionOf(new(3, 3)));
        App.Pointer.Cancel();
        fixture.Game.Run(0.5);
        Assert.False(fixture.Puzzle.Stats.IsHammerUsed);
        // The cancellation ends only the press, not the choice of a target, so a normal tap still
        // uses the hammer.
        fixture.Tap(new(3, 3));
        fixture.WaitUntilReady();
        Assert.True(fixture.Puzzle.Stats.IsHammerUsed);
    }

    [Fact]
    public void A_click_that_refocuses_the_window_neither_swaps_nor_smashes_a_tile()
    {
        using var fixture = new Match3Fixture(layout: Layout.With(TileType.SpecialBomb));
        fixture.WaitUntilReady();
        fixture.Tap(new(3, 4));
        Return();
        fixture.Game.Tap("Hammer");
        fixture.Game.Run(0.5);
        Return();
        Assert.Equal((0u, false), (fixture.Puzzle.Stats.Moves, fixture.Puzzle.Stats.IsHammerUsed));

        // Takes the focus away for three seconds and taps right after its return, before any frame
        // has passed. The tap hits (3, 3), which would complete the swap the first time and be
        // smashed the second time.
        void Return()
        {
            fixture.Game.HasFocus = false;
            fixture.Game.Run(3);
            fixture.Game.HasFocus = true;
            fixture.Tap(new(3, 3));
            fixture.Game.Run(3);
        }
    }

    [Fact]
    public void A_booster_can_be_used_only_once()
    {
        using var fixture = new Match3Fixture();
        fixture.WaitUntilReady();
        fixture.Game.Tap("Hammer");
        fixture.Game.Run(0.5);
        fixture.Tap(new(3, 3));
        fixture.WaitUntilReady();
        Assert.True(fixture.Puzzle.Stats.IsHammerUsed);
        var score = fixture.Puzzle.Score;

        fixture.Game.Tap("Hammer");
        fixture.Game.Run(0.5);
        Assert.False(fixture.Game.Sees("Pick a tile to smash"));
        fixture.Game.Tap("Shuffle");
        fixture.WaitUntilReady();
        fixture.Game.Run(0.3);
        // Shuffling may create matches by chance, so the score can grow but not shrink.
        Assert.True(fixture.Puzzle.Stats.IsMixerUsed && fixture.Puzzle.Score >= score && fixture.ShowsField());
    }

    [Fact]
    public void A_hint_appears_after_a_while_and_disappears_at_a_touch()
    {
        using var fixture = new Match3Fixture();
        fixture.WaitUntilReady();
        fixture.Game.Run(5.7);
        // The hint enlarges its two tiles, so they are recognized by their scale. They are
        // collected before the tap, which ends the hint.
        var moving = TileField.Cells.Where(cell => fixture.Match.Scene.Field[cell]!.Node.Scale.X > 1).ToList();
        Assert.Contains((moving[0], moving[1]), fixture.Puzzle.Field.PossibleSwaps());
        fixture.Tap(moving[0]);
        fixture.Game.Run(0.5);
        Assert.True(fixture.ShowsField());
    }

    [Fact]
    public void A_charged_magnet_shows_its_full_charge()
    {
        using var fixture = new Match3Fixture();
        fixture.WaitUntilReady();
        var magnet = fixture.Puzzle.Find(BoosterType.Magnet);
        while (!magnet.IsReady) magnet.Collect(new(magnet.Color));
        // The magnet was charged directly in the puzzle, without a move, so the display has to be
        // updated by hand.
        fixture.Match.Scene.Boosters.Show();
        Assert.True(fixture.Game.Sees($"{magnet.Charge}/{magnet.Charge}"));
    }

    [Fact]
    public void No_hint_appears_while_the_player_holds_a_tile()
    {
        using var fixture = new Match3Fixture();
        fixture.WaitUntilReady();
        App.Pointer.Press(fixture.Match.Scene.Field.ScreenPositionOf(new(3, 3)));
        // Twelve seconds are about twice the time after which a hint is visible otherwise.
        fixture.Game.Run(12);
        Assert.True(fixture.ShowsField());
    }

    [Fact]
    public void A_booster_is_highlighted_at_once_if_no_swap_is_possible()
    {
        using var fixture = new Match3Fixture();
        fixture.WaitUntilReady();
        // Colors differ by 1 between neighbors in a row and by 2 in a column, modulo 5. Tiles one
        // or two cells apart in a line therefore never match, and no single swap can bring three
        // together.
        foreach (var cell in TileField.Cells) fixture.Puzzle.Field[cell] = new(Match3Content.Colors[(cell.X + 2 * cell.Y) % 5]);
        Assert.Empty(fixture.Puzzle.Field.PossibleSwaps());
        fixture.Tap(new(3, 3));
        fixture.Game.Run(0.3);
        Assert.Contains(fixture.Match.Scene.Boosters[BoosterType.Hammer].Node.Children, part => part.Scale.X > 1);
    }

    [Fact]
    public void The_game_can_be_paused_while_a_booster_target_is_being_chosen()
    {
        using var fixture = new Match3Fixture();
        fixture.WaitUntilReady();
        fixture.Game.Tap("Hammer");
        fixture.Game.Run(0.5);
        fixture.Game.Tap(fixture.Match.Host.Bar.PauseButton);
        fixture.Game.Run(0.5);
        fixture.Game.Tap("Continue");
        fixture.Game.Run(1);
        // One second after "Continue", the countdown is still running. Escape must return to the
        // pause here and not cancel the choice of a target.
        App.Keyboard.Press(Key.Escape);
        fixture.Game.Run(0.5);
        Assert.True(fixture.Game.Sees("Paused"));
        fixture.Game.Tap("Continue");
        fixture.Game.Run(4);
        Assert.True(fixture.Game.Sees("Pick a tile to smash"));
    }

    [Fact]
    public void Special_tiles_tried_from_the_developer_console_score_no_points()
    {
        using var fixture = new Match3Fixture();
        fixture.WaitUntilReady();
        DeveloperConsole.Run("match3 fields");
        fixture.Game.Run(0.5);
        fixture.Game.Tap("None");
        fixture.Game.Run(0.5);
        fixture.Game.Tap("BombBonusActivation");
        fixture.Game.Run(0.5);
        fixture.Game.Tap("Continue");
        fixture.Game.Run(6);
        var match = App.Scenes.Root.Find<Match3Scene>()!;
        Assert.Equal(TileType.SpecialBomb, match.Field[new(3, 4)]!.Tile.Type);
        DeveloperConsole.Run("match3 check");
        // Tapping the bomb and then its neighbor swaps them and sets it off.
        fixture.Game.Tap(match.Field.ScreenPositionOf(new(3, 4)));
        fixture.Game.Tap(match.Field.ScreenPositionOf(new(3, 3)));
        // Later, a new one may appear by chance.
        fixture.Game.Run(0.5);
        Assert.DoesNotContain(TileField.Cells, cell => match.Field[cell]?.Tile.Type == TileType.SpecialBomb);
        fixture.Game.Run(2.5);
        fixture.Game.SavePicture(TestSession.PathOfScreenshot("match3-check"));
        fixture.Match.Host.TimeIsUp!();
        // Falling tiles may keep matching for a long time, and all matches are played to the end.
        for (var frames = 0; frames < 1800 && !fixture.Game.Sees("Submit score"); frames++) fixture.Game.Frame();
        // Neither the visible score nor the final one may contain points from a field that was
        // chosen by command.
        Assert.Equal((0u, 0u), (fixture.Match.Host.Score.Value, fixture.FinalScore));
    }

    [Fact]
    public void A_game_that_ends_early_closes_its_tutorial_and_leaves_it_uncompleted()
    {
        using var fixture = new Match3Fixture(isFirstGame: true);
        fixture.WaitUntilReady();
        fixture.Match.Host.TimeIsUp!();
        fixture.Game.Run(0.5);
        Assert.True(fixture.Game.Sees("Time's up!") && !fixture.Game.Sees("Drag to make three in a row!"));
        fixture.Game.Run(3);
        fixture.Game.Tap("Submit score");
        // The tutorial was closed by the end of the time and not by the player, so it must not
        // count as completed.
        Assert.False(fixture.IsTutorialCompleted);
    }

    [Fact]
    public void The_tutorial_accepts_only_the_shown_swaps_and_costs_no_time()
    {
        using var fixture = new Match3Fixture(isFirstGame: true);
        fixture.WaitUntilReady();
        fixture.Game.Run(0.5);
        // Neither this swap nor the hammer is what the tutorial asks for, so no move may be used.
        // The swap after them is the expected one.
        fixture.Drag(new(3, 1), new(3, 2));
        fixture.Game.Tap("Hammer");
        Assert.Equal(Puzzle.MaxMoves, fixture.Puzzle.MovesLeft);
        fixture.Drag(new(2, 1), new(3, 1));
        for (var pauses = 0; pauses < 3; pauses++)
        {
            // Hiding the program opens a pause each time. Even three long ones must not touch the
            // 120 seconds, because the time does not run during the tutorial.
            fixture.Game.IsHidden = true;
            fixture.Game.Run(20);
            fixture.Game.IsHidden = false;
            fixture.Game.Run(0.5);
            fixture.Game.Tap("Continue");
            fixture.Game.Run(4);
        }

        TapNext(2);
        fixture.Drag(new(4, 3), new(4, 2));
        Assert.False(fixture.IsTutorialCompleted);
        TapNext(5);

        // Rounding up tolerates the part of a second that may have passed since the tutorial
        // ended; TapNext waits less than one second at its end.
        Assert.Equal((true, true, 120), (fixture.IsTutorialCompleted, fixture.Match.AcceptsInput, (int)Math.Ceiling(fixture.Match.Host.TimeLeft.Value!.Value.TotalSeconds)));

        void TapNext(int times)
        {
            for (; times > 0; times--)
            {
                // Waits up to 600 frames, about ten seconds, since the button appears only when
                // the preceding animation is over.
                for (var frames = 0; frames < 600 && !fixture.Game.Sees("Next"); frames++) fixture.Game.Frame();
                // An immediate press would count as a double click.
                fixture.Game.Run(0.2);
                fixture.Game.Tap("Next");
            }

            fixture.Game.Run(0.9);
        }
    }
}
