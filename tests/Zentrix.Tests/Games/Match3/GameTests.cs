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
    public async Task A_game_is_played_with_the_finger_to_its_end()
    {
        using var table = new Match3Fixture(seed: 2);
        table.Await();
        Assert.Equal(120, table.Match.Host.TimeLeft.Value!.Value.TotalSeconds);
        while (table.Match.IsFree)
        {
            table.Game.Run(0.3);
            Assert.True(table.ShowsField());
            var (a, b) = table.Puzzle.Field.PossibleSwaps().First();
            if (table.Puzzle.MovesLeft % 2 == 0) table.Drag(a, b);
            else
            {
                table.Tap(a);
                table.Tap(b);
            }

            table.Await();
        }

        table.Game.Run(4);
        table.Game.Tap("Submit score");
        var (score, stats) = await table.Result;
        Assert.Equal(((uint)table.Puzzle.Score, "moves_over"), (score, stats!["result"]));
    }

    [Fact]
    public async Task A_victory_counts_with_all_its_points_from_its_last_move_on()
    {
        using var table = new Match3Fixture(seed: 7);
        table.Await();
        table.Win();
        var score = (uint)table.Puzzle.Score;
        Assert.Equal((score, 0u), (table.FinalScore, table.Match.Host.Score.Value));
        // The music goes on until that move has been seen, and only then the points for the victory come.
        for (var frames = 0; frames < 600 && App.Sounds.IsPlaying(Clips.GameMusic); frames++) table.Game.Frame();
        Assert.Equal(score - Puzzle.WinPoints - table.Puzzle.MovesLeft * Puzzle.MovePoints, table.Match.Host.Score.Value);
        table.Game.Run(9);
        Assert.Equal(score, table.Match.Host.Score.Value);
        table.Game.Tap("Submit score");
        Assert.Equal(score, (await table.Result).Score);
    }

    [Fact]
    public void A_refused_swap_goes_back_and_costs_nothing_but_time()
    {
        using var table = new Match3Fixture(layout: Layout.With(BlockType.SpecialBomb));
        table.Await();

        table.Drag(new(0, 0), new(1, 0));
        Assert.False(table.Match.IsFree);
        var timeLeft = table.Match.Host.TimeLeft.Value;
        table.Drag(new(0, 0), new(-1, 0));
        table.Await();
        Assert.True(table.Match.Host.TimeLeft.Value < timeLeft);
        table.Drag(new(0, 0), new(-1, 0));
        table.Game.Run(0.3);

        Assert.True(table.ShowsField());
        Assert.Equal((Puzzle.MaxMoves, 0), (table.Puzzle.MovesLeft, table.Puzzle.Score));
    }

    [Fact]
    public void A_block_that_is_grasped_while_others_still_fall_can_be_drawn_once_all_are_at_rest()
    {
        using var table = new Match3Fixture(layout: Layout.With(BlockType.SpecialBomb));
        table.Await();
        table.Drag(new(3, 4), new(3, 3));
        while (!table.Match.Scene.Field.Shows(table.Puzzle.Field)) table.Game.Frame();
        var (a, b) = table.Puzzle.Field.PossibleSwaps().First();
        App.Pointer.Press(table.Match.Scene.Field.OnScreen(a));
        table.Game.Frame();
        Assert.False(table.Match.IsFree);
        table.Await();
        App.Pointer.Move(table.Match.Scene.Field.OnScreen(b));
        table.Game.Frame();
        Assert.Equal(2u, table.Puzzle.Stats.Turns);
    }

    [Fact]
    public void A_finger_on_a_block_that_vanishes_doesn_t_draw_its_successor_though_that_looks_the_same()
    {
        using var table = new Match3Fixture(seed: 2, Layout.With(BlockType.SpecialBomb));
        table.Await();
        table.Drag(new(3, 4), new(3, 3));
        var (field, cell) = (table.Match.Scene.Field, new Cell(3, 2));
        var (view, block) = (field[cell]!, field[cell]!.Block);
        App.Pointer.Press(field.OnScreen(cell));
        table.Await();
        Assert.True(field[cell] == view && view.Block == block);
        App.Pointer.Move(field.OnScreen(cell + Cell.Left));
        table.Game.Frame();
        Assert.True(table.Match.IsFree);
    }

    [Fact]
    public void A_step_that_fails_leaves_a_game_that_goes_on()
    {
        using var table = new Match3Fixture(layout: Layout.With(BlockType.SpecialBomb));
        table.Await();
        table.Match.Scene.Field.Take(new(3, 3));
        table.Drag(new(3, 4), new(3, 3));
        table.Game.Run(0.1);
        Assert.True(table.Match.IsFree && table.ShowsField());
        Assert.Equal((uint)table.Puzzle.Score, table.Match.Host.Score.Value);
        var magnet = table.Puzzle.Find(BoosterType.Magnet);
        Assert.True(magnet.Missing < magnet.Charge && table.Game.Sees($"{magnet.Charge - magnet.Missing}/{magnet.Charge}"));
    }

    [Fact]
    public async Task Whoever_leaves_in_the_middle_of_a_move_keeps_its_points()
    {
        using var table = new Match3Fixture(layout: Layout.With(BlockType.SpecialBomb));
        table.Await();
        table.Drag(new(3, 4), new(3, 3));
        Assert.Equal(0u, table.Match.Host.Score.Value);
        table.Leave(() => Assert.True(table.Game.Sees($"{table.Puzzle.Score}")));
        Assert.Equal((uint)table.Puzzle.Score, (await table.Result).Score);
    }

    [Fact]
    public void Time_that_runs_out_ends_the_game_even_while_a_booster_asks_for_its_target()
    {
        using var table = new Match3Fixture();
        table.Await();
        table.Game.Tap("Hammer");
        table.Game.Run(0.5);
        table.Match.Host.TimeIsUp!();
        table.Game.Run(0.5);
        Assert.True(table.Game.Sees("Time's up!") && !table.Game.Sees("Pick a tile to smash"));
        table.Tap(new(3, 3));
        Assert.Equal((0, Match3FinishReason.TimerEnd), (table.Puzzle.Score, table.Puzzle.FinishReason));
    }

    [Fact]
    public void A_move_that_outlasts_the_time_in_a_pause_counts_whole()
    {
        using var table = new Match3Fixture(layout: Layout.With(BlockType.SpecialBomb));
        table.Await();
        table.Drag(new(3, 4), new(3, 3));
        App.Keyboard.Press(Key.Escape);
        table.Game.Run(0.5);
        Assert.Equal((uint)table.Puzzle.Score, table.PausedScore!.Score);
        // The first pause is free for an hour.
        table.Game.Time.Advance(3600 + 120);
        table.Game.Run(0.1);
        Assert.Equal((uint)table.Puzzle.Score, table.FinalScore);
        table.Game.Run(8);
        Assert.True(table.Game.Sees("Submit score") && table.Game.Sees("Time's up!"));
    }

    [Fact]
    public void A_chosen_block_is_forgotten_at_a_far_one_and_at_a_booster_which_takes_no_block_that_the_finger_slides_off()
    {
        using var table = new Match3Fixture(layout: Layout.With(BlockType.SpecialBomb));
        table.Await();
        Tap(new(0, 0));
        Tap(new(3, 4));
        Tap(new(3, 3));
        table.Game.Tap("Hammer");
        table.Game.Run(0.5);
        table.Drag(new(0, 0), new(1, 0));
        App.Keyboard.Press(Key.Escape);
        table.Game.Run(0.5);
        Tap(new(3, 4));
        Assert.Equal((0u, false), (table.Puzzle.Stats.Turns, table.Puzzle.Stats.IsHammerUsed));
        Tap(new(3, 3));
        Assert.Equal(1u, table.Puzzle.Stats.Turns);

        void Tap(Cell cell)
        {
            table.Tap(cell);
            table.Game.Run(0.3);
        }
    }

    [Fact]
    public void A_finger_that_another_window_takes_away_strikes_no_block()
    {
        using var table = new Match3Fixture();
        table.Await();
        table.Game.Tap("Hammer");
        table.Game.Run(0.5);
        App.Pointer.Press(table.Match.Scene.Field.OnScreen(new(3, 3)));
        App.Pointer.Cancel();
        table.Game.Run(0.5);
        Assert.False(table.Puzzle.Stats.IsHammerUsed);
        table.Tap(new(3, 3));
        table.Await();
        Assert.True(table.Puzzle.Stats.IsHammerUsed);
    }

    [Fact]
    public void A_press_that_brings_the_window_back_neither_strikes_a_block_nor_swaps_it()
    {
        using var table = new Match3Fixture(layout: Layout.With(BlockType.SpecialBomb));
        table.Await();
        table.Tap(new(3, 4));
        Return();
        table.Game.Tap("Hammer");
        table.Game.Run(0.5);
        Return();
        Assert.Equal((0u, false), (table.Puzzle.Stats.Turns, table.Puzzle.Stats.IsHammerUsed));

        void Return()
        {
            table.Game.HasFocus = false;
            table.Game.Run(3);
            table.Game.HasFocus = true;
            table.Tap(new(3, 3));
            table.Game.Run(3);
        }
    }

    [Fact]
    public void Boosters_are_used_once()
    {
        using var table = new Match3Fixture();
        table.Await();
        table.Game.Tap("Hammer");
        table.Game.Run(0.5);
        table.Tap(new(3, 3));
        table.Await();
        Assert.True(table.Puzzle.Stats.IsHammerUsed);
        var score = table.Puzzle.Score;

        table.Game.Tap("Hammer");
        table.Game.Run(0.5);
        Assert.False(table.Game.Sees("Pick a tile to smash"));
        table.Game.Tap("Shuffle");
        table.Await();
        table.Game.Run(0.3);
        Assert.True(table.Puzzle.Stats.IsMixerUsed && table.Puzzle.Score >= score && table.ShowsField());
    }

    [Fact]
    public void Whoever_hesitates_gets_a_hint_that_goes_at_a_touch()
    {
        using var table = new Match3Fixture();
        table.Await();
        table.Game.Run(5.7);
        var moving = BlocksField.Cells.Where(cell => table.Match.Scene.Field[cell]!.Node.Scale.X > 1).ToList();
        Assert.Contains((moving[0], moving[1]), table.Puzzle.Field.PossibleSwaps());
        table.Tap(moving[0]);
        table.Game.Run(0.5);
        Assert.True(table.ShowsField());
    }

    [Fact]
    public void A_charged_magnet_shows_its_full_charge()
    {
        using var table = new Match3Fixture();
        table.Await();
        var magnet = table.Puzzle.Find(BoosterType.Magnet);
        while (!magnet.IsReady) magnet.Collect(new(magnet.Color));
        table.Match.Scene.Boosters.Show();
        Assert.True(table.Game.Sees($"{magnet.Charge}/{magnet.Charge}"));
    }

    [Fact]
    public void No_hint_takes_a_block_out_of_the_player_s_hand()
    {
        using var table = new Match3Fixture();
        table.Await();
        App.Pointer.Press(table.Match.Scene.Field.OnScreen(new(3, 3)));
        table.Game.Run(12);
        Assert.True(table.ShowsField());
    }

    [Fact]
    public void Where_no_swap_is_left_a_booster_calls_at_once()
    {
        using var table = new Match3Fixture();
        table.Await();
        foreach (var cell in BlocksField.Cells) table.Puzzle.Field[cell] = new(Match3Content.Colors[(cell.X + 2 * cell.Y) % 5]);
        Assert.Empty(table.Puzzle.Field.PossibleSwaps());
        table.Tap(new(3, 3));
        table.Game.Run(0.3);
        Assert.Contains(table.Match.Scene.Boosters[BoosterType.Hammer].Node.Children, part => part.Scale.X > 1);
    }

    [Fact]
    public void Who_is_asked_for_a_target_can_pause_and_go_back_to_the_pause()
    {
        using var table = new Match3Fixture();
        table.Await();
        table.Game.Tap("Hammer");
        table.Game.Run(0.5);
        table.Game.Tap(table.Match.Host.Bar.PauseButton);
        table.Game.Run(0.5);
        table.Game.Tap("Continue");
        table.Game.Run(1);
        App.Keyboard.Press(Key.Escape);
        table.Game.Run(0.5);
        Assert.True(table.Game.Sees("Paused"));
        table.Game.Tap("Continue");
        table.Game.Run(4);
        Assert.True(table.Game.Sees("Pick a tile to smash"));
    }

    [Fact]
    public void Developers_try_a_special_without_points()
    {
        using var table = new Match3Fixture();
        table.Await();
        DeveloperConsole.Run("match3 fields");
        table.Game.Run(0.5);
        table.Game.Tap("None");
        table.Game.Run(0.5);
        table.Game.Tap("BombBonusActivation");
        table.Game.Run(0.5);
        table.Game.Tap("Continue");
        table.Game.Run(6);
        var match = App.Scenes.Top.Find<Match3Scene>()!;
        Assert.Equal(BlockType.SpecialBomb, match.Field[new(3, 4)]!.Block.Type);
        DeveloperConsole.Run("match3 check");
        table.Game.Tap(match.Field.OnScreen(new(3, 4)));
        table.Game.Tap(match.Field.OnScreen(new(3, 3)));
        // Later on, chance may bring another one.
        table.Game.Run(0.5);
        Assert.DoesNotContain(BlocksField.Cells, cell => match.Field[cell]?.Block.Type == BlockType.SpecialBomb);
        table.Game.Run(2.5);
        table.Game.SavePicture(TestSession.PathOf("match3-check"));
        table.Match.Host.TimeIsUp!();
        // What falls into the field may go on matching for long, and is played to its end.
        for (var frames = 0; frames < 1800 && !table.Game.Sees("Submit score"); frames++) table.Game.Frame();
        Assert.Equal((0u, 0u), (table.Match.Host.Score.Value, table.FinalScore));
    }

    [Fact]
    public void A_game_that_ends_takes_its_lesson_along_and_the_next_one_teaches_again()
    {
        using var table = new Match3Fixture(isFirstGame: true);
        table.Await();
        table.Match.Host.TimeIsUp!();
        table.Game.Run(0.5);
        Assert.True(table.Game.Sees("Time's up!") && !table.Game.Sees("Drag to make three in a row!"));
        table.Game.Run(3);
        table.Game.Tap("Submit score");
        Assert.False(table.HasLearned);
    }

    [Fact]
    public void The_lessons_take_only_the_swaps_that_they_show_and_no_time()
    {
        using var table = new Match3Fixture(isFirstGame: true);
        table.Await();
        table.Game.Run(0.5);
        table.Drag(new(3, 1), new(3, 2));
        table.Game.Tap("Hammer");
        Assert.Equal(Puzzle.MaxMoves, table.Puzzle.MovesLeft);
        table.Drag(new(2, 1), new(3, 1));
        for (var pauses = 0; pauses < 3; pauses++)
        {
            table.Game.IsHidden = true;
            table.Game.Run(20);
            table.Game.IsHidden = false;
            table.Game.Run(0.5);
            table.Game.Tap("Continue");
            table.Game.Run(4);
        }

        Learn(2);
        table.Drag(new(4, 3), new(4, 2));
        Assert.False(table.HasLearned);
        Learn(5);

        Assert.Equal((true, true, 120), (table.HasLearned, table.Match.IsFree, (int)Math.Ceiling(table.Match.Host.TimeLeft.Value!.Value.TotalSeconds)));

        void Learn(int pages)
        {
            for (; pages > 0; pages--)
            {
                for (var frames = 0; frames < 600 && !table.Game.Sees("Next"); frames++) table.Game.Frame();
                // A press that comes at once is the end of a double click.
                table.Game.Run(0.2);
                table.Game.Tap("Next");
            }

            table.Game.Run(0.9);
        }
    }
}
