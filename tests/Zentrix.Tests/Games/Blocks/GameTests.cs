using System.Numerics;
using Velkor.Engine;
using Velkor.Zentrix.Games.Blocks;
using Velkor.Zentrix.Games.Blocks.Figures;
using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Sounds;

namespace Zentrix.Tests.Games.Blocks;

public sealed class GameTests
{
    [Fact]
    public void A_game_is_played_with_the_finger_until_the_time_is_up()
    {
        using var table = new BlocksFixture();
        var steps = new List<string>();
        table.Host.Analytics.NameTutorialStep = step =>
        {
            steps.Add(step.StepName);
            return null;
        };
        table.Player.Run(0.5);
        for (var drops = 1; drops <= 40; drops++)
        {
            FindRoom();
            table.Player.Play();
            table.Player.Run(0.3);
            foreach (var block in table.Scene.FieldView.BlocksViews)
                Assert.Same(BlocksContent.Config.FindBlock(block.BlockData.Id).Sprite, block.Sprite);
        }

        // A figure that fits, a moment before the end and a moment after it.
        FindRoom();
        var (figure, anchor) = Strategy.Best(table.Player.ReadField(), table.Player.Figures.Select(view => view.Data));
        var view = table.Player.Figures.First(view => view.Data == figure);
        var taken = table.Player.CountTaken();
        table.Player.Hold(view, anchor);
        table.EndTime();
        Assert.True(App.Sounds.Played[^1].Clip == Clips.TimeUp && !App.Sounds.IsPlaying(Clips.GameMusic));
        table.Player.LetGo();
        table.Player.Drop(view, anchor);
        Assert.Equal(taken, table.Player.CountTaken());
        Assert.Equal(view.Node.WorldPosition, view.CurrentPosition);

        table.Player.Run(3);
        table.Game.Tap("Submit score");
        Assert.Equal(40, table.Host.Stats["figures_count"]);
        Assert.Equal("core_blocks_end_score", steps[^1]);

        // Now and then nothing fits, until the field has been cleared.
        void FindRoom()
        {
            if (table.Player.Choose() is null) table.Player.Run(6);
            Assert.True(table.Player.Choose() is not null, "There is always something to do");
        }
    }

    [Fact]
    public async Task Points_on_their_way_count_when_the_player_leaves()
    {
        using var table = new BlocksFixture();
        table.Fill("#######.");
        table.Give("Dot");
        table.Player.Drop(table.Player.Figures.First(), new(7, 0));
        Assert.Equal(10u, table.Host.Score.Value);
        table.Player.Leave();
        Assert.Equal(590u, (await table.Result).Score);
    }

    [Fact]
    public void A_combo_that_would_grow_after_the_end_is_no_part_of_the_story()
    {
        using var table = new BlocksFixture();
        table.Fill("#######./#######./#######.");
        table.Give("Dot", "Dot", "Dot");
        for (var row = 0; row < 3; row++)
        {
            table.Player.Drop(table.Player.Figures.First(), new(7, row));
            if (row < 2) table.Player.Run(1);
        }
        table.EndTime();
        table.Player.Run(3);
        Assert.Contains(("Blocks/Story.Combo", "x4"), table.Host.Summary);
    }

    // '+' clears a row, '-' doesn't; then come the series and what all drops have brought.
    [Theory]
    [InlineData("+++", 3, 30 + (1 + 2 + 4) * 580)]
    [InlineData("+-+", 2, 30 + (1 + 2) * 580)]
    [InlineData("+--", 0, 30 + 580)]
    public void The_quickest_drops_make_the_same_combo_as_slow_ones(string drops, int series, int points)
    {
        using var table = new BlocksFixture();
        table.Fill("#######./#######./#######.");
        table.Give("Dot", "Dot", "Dot");
        foreach (var (row, drop) in drops.Index()) table.Player.Drop(table.Player.Figures.First(), drop == '+' ? new(7, row) : new(row, 6), frames: 1);
        table.Player.Run(3);
        Assert.Equal(((uint)series, (uint)points), (table.Scene.Combo.Series, table.Host.Score.Value));
    }

    [Fact]
    public void A_held_bonus_still_goes_off_when_the_time_is_up_with_the_combo_of_the_drop_before()
    {
        using var table = new BlocksFixture();
        table.Fill("#######./####....");
        table.Give("Dot");
        table.Give(BonusType.Rocket, slot: 1);
        table.Player.Drop(table.Player.Figures.First(), new(7, 1));
        table.Player.Hold(table.Player.Bonuses.First(), new(4, 0));
        table.EndTime();
        const uint Points = 10 + 580 + 2 * 80;
        Assert.Equal((0, Points), (table.Player.CountTaken(), table.FinalScore));
        table.Player.Run(3);
        Assert.Equal(Points, table.Host.Score.Value);
    }

    /// <summary>Minimising takes the focus first.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Another_window_puts_what_is_held_back_into_its_slot(bool isMinimised)
    {
        using var table = new BlocksFixture();
        table.Fill("####....");
        table.Give("Dot");
        table.Give(BonusType.Rocket, slot: 1);
        foreach (var view in table.Player.Figures.Cast<SlotView>().Concat(table.Player.Bonuses).ToList())
        {
            table.Player.Hold(view, new(4, 0));
            App.Pointer.Cancel();
            table.Game.IsHidden = isMinimised;
            table.Player.Run(1);
            table.Game.IsHidden = false;
            table.Player.Run(1);
            Assert.True(view.Node.Active && view.CurrentPosition == view.Node.WorldPosition);
        }

        Assert.Equal((4, 180), (table.Player.CountTaken(), table.Host.TimeLeft.Value!.Value.TotalSeconds));
    }

    [Fact]
    public void A_field_without_room_is_cleared_and_the_figures_stay()
    {
        using var table = new BlocksFixture();
        table.Fill(string.Join('/', Enumerable.Repeat("#.#.#.#./.#.#.#.#", 4)));
        table.Give("Dot", "Square2", "Line3");
        table.Player.Drop(table.Player.Figures.First(), new(0, 0));
        table.Player.Run(1);
        table.Player.Drop(table.Player.Figures.First(), new(0, 7));
        Assert.Equal(2, table.Player.Figures.Count());
        table.Player.Run(5);
        Assert.Equal(0, table.Player.CountTaken());
        Assert.True(table.Player.Play());
        Assert.Single(table.Player.Figures);
    }

    [Fact]
    public void A_field_without_room_ends_the_combo_of_the_drop_before_too()
    {
        using var table = new BlocksFixture();
        table.Fill(string.Concat(Enumerable.Repeat("#.#.#.#./.#.#.#.#/", 3)) + "#######./#######.");
        table.Give("Dot", "Dot", "Square3");
        for (var row = 0; row < 2; row++) table.Player.Drop(table.Player.Figures.First(), new(7, row));
        table.Player.Run(1);
        Assert.Equal(0u, table.Scene.Combo.Series);
    }

    [Fact]
    public void The_first_game_begins_with_three_lessons()
    {
        using var table = new BlocksFixture(tutorial: true);
        for (var lesson = 0; lesson < 3; lesson++)
        {
            table.Player.Run(0.5);
            Assert.Equal(lesson < 2, table.Scene.TutorialHand.Node.Active);
            if (lesson == 0)
            {
                table.Player.Drop(table.Player.Figures.Single(), new(0, 3));
                Assert.Equal((12, true), (table.Player.CountTaken(), table.Scene.TutorialHand.Node.Active));
                table.Player.Drop(table.Player.Figures.Single(), new(3, -4));
                Assert.Equal(2, App.Sounds.Played.Count(voice => voice.Clip == Clips.BlockRefused));
            }

            table.Player.Drop(table.Player.Figures.Single(), new(3, 3));
            Assert.Equal(0, Vector2.Distance(table.Scene.TutorialHand.To, table.Scene.Camera.ScreenToWorld(App.Pointer.Position)), 0.01);
            Assert.Equal(0, table.Player.CountTaken());
            Assert.Equal(180, table.Host.TimeLeft.Value!.Value.TotalSeconds);
        }

        table.Player.Run(3);
        Assert.True(table.Game.Sees("03:00") && !table.HasLearned);
        // As much as the same lines bring in a game that begins, not a whole game's score.
        Assert.InRange(table.Host.Score.Value, 5_000u, 10_000u);
        table.Game.Tap("Let's play");
        table.Player.Run(0.5);
        Assert.True(table.HasLearned && table.Host.TimeLeft.Value!.Value.TotalSeconds < 180);
        Assert.Equal(3, table.Player.Figures.Count());
        Assert.True(table.Player.Play());
    }
}
