using System.Numerics;
using Velkor.Engine;
using Velkor.Zentrix.Games.Blocks;
using Velkor.Zentrix.Games.Blocks.Figures;
using Velkor.Zentrix.Games.Blocks.Rules;
using Velkor.Zentrix.Games.Blocks.Tutorial;
using Velkor.Zentrix.Games.Common;
using Velkor.Zentrix.Sounds;

namespace Zentrix.Tests.Games.Blocks;

public sealed class GameTests
{
    [Fact]
    public void A_game_can_be_played_by_touch_until_the_time_is_up()
    {
        using var fixture = new BlocksFixture();
        var steps = new List<string>();
        fixture.Host.Analytics.NameTutorialStep = step =>
        {
            steps.Add(step.StepName);
            return null;
        };
        fixture.Player.Run(0.5);
        for (var drops = 1; drops <= 40; drops++)
        {
            WaitForPossibleMove();
            fixture.Player.Play();
            fixture.Player.Run(0.3);
            foreach (var block in fixture.Scene.FieldView.BlockViews)
                Assert.Same(BlocksContent.Config.FindBlock(block.BlockData.Id).Sprite, block.Sprite);
        }

        // When the time is up, neither a held figure nor a new drag changes the field.
        WaitForPossibleMove();
        var (figure, anchor) = Strategy.Best(fixture.Player.ReadField(), fixture.Player.Figures.Select(view => view.Data));
        var view = fixture.Player.Figures.First(view => view.Data == figure);
        var taken = fixture.Player.CountFilledCells();
        fixture.Player.Hold(view, anchor);
        fixture.EndTime();
        Assert.True(App.Sounds.Played[^1].Clip == Clips.TimeUp && !App.Sounds.IsPlaying(Clips.GameMusic));
        fixture.Player.LetGo();
        fixture.Player.Drop(view, anchor);
        Assert.Equal(taken, fixture.Player.CountFilledCells());
        Assert.Equal(view.Node.WorldPosition, view.CurrentPosition);

        fixture.Player.Run(3);
        fixture.Game.Tap("Submit score");
        Assert.Equal(40, fixture.Host.Stats["figures_count"]);
        Assert.Equal("core_blocks_end_score", steps[^1]);

        // Sometimes no figure fits until the field has been cleared.
        void WaitForPossibleMove()
        {
            if (fixture.Player.Choose() is null) fixture.Player.Run(6);
            Assert.True(fixture.Player.Choose() is not null, "There is always something to do");
        }
    }

    [Fact]
    public void The_points_of_a_drop_do_not_cover_the_combo_of_the_next()
    {
        using var fixture = new BlocksFixture();
        fixture.Fill("#######./#######./......../......../........");
        fixture.Give("Dot", "Dot");
        for (var row = 3; row <= 4; row++)
        {
            fixture.Player.Drop(fixture.Player.Figures.First(), new(7, row), frames: 1);
            fixture.Player.Run(0.6);
        }

        var messages = fixture.Host.Overlay.FindAll<GameMessage>().Select(message => message.Node.ScreenRect).OrderBy(rect => rect.Bottom).ToList();
        Assert.Equal(2, messages.Count);
        Assert.True(messages[0].Top < messages[1].Bottom);
    }

    [Fact]
    public async Task Pending_points_count_when_the_player_leaves()
    {
        using var fixture = new BlocksFixture();
        fixture.Fill("#######.");
        fixture.Give("Dot");
        fixture.Player.Drop(fixture.Player.Figures.First(), new(7, 0));
        Assert.Equal(10u, fixture.Host.Score.Value);
        fixture.Player.Leave();
        Assert.Equal(590u, (await fixture.Result).Score);
    }

    [Fact]
    public void The_summary_ignores_a_combo_that_would_grow_after_the_end()
    {
        using var fixture = new BlocksFixture();
        fixture.Fill("#######./#######./#######.");
        fixture.Give("Dot", "Dot", "Dot");
        for (var row = 0; row < 3; row++)
        {
            fixture.Player.Drop(fixture.Player.Figures.First(), new(7, row));
            if (row < 2) fixture.Player.Run(1);
        }
        fixture.EndTime();
        fixture.Player.Run(3);
        Assert.Contains(("Blocks/Story.Combo", "x4"), fixture.Host.Summary);
    }

    // In the drops, '+' clears a row, and '-' doesn't. The expected combo and the points of all drops follow.
    [Theory]
    [InlineData("+++", 3, 30 + (1 + 2 + 4) * 580)]
    [InlineData("+-+", 2, 30 + (1 + 2) * 580)]
    [InlineData("+--", 0, 30 + 580)]
    public void Fast_drops_make_the_same_combo_as_slow_ones(string drops, int series, int points)
    {
        using var fixture = new BlocksFixture();
        fixture.Fill("#######./#######./#######.");
        fixture.Give("Dot", "Dot", "Dot");
        foreach (var (row, drop) in drops.Index()) fixture.Player.Drop(fixture.Player.Figures.First(), drop == '+' ? new(7, row) : new(row, 6), frames: 1);
        fixture.Player.Run(3);
        Assert.Equal(((uint)series, (uint)points), (fixture.Scene.Combo.Series, fixture.Host.Score.Value));
    }

    [Fact]
    public void A_bonus_held_when_the_time_is_up_is_still_used_and_continues_the_combo()
    {
        using var fixture = new BlocksFixture();
        fixture.Fill("#######./####....");
        fixture.Give("Dot");
        fixture.Give(BonusType.Rocket, slot: 1);
        fixture.Player.Drop(fixture.Player.Figures.First(), new(7, 1));
        fixture.Player.Hold(fixture.Player.Bonuses.First(), new(4, 0));
        fixture.EndTime();
        const uint Points = 10 + 580 + 2 * 80;
        Assert.Equal((0, Points), (fixture.Player.CountFilledCells(), fixture.FinalScore));
        fixture.Player.Run(3);
        Assert.Equal(Points, fixture.Host.Score.Value);
    }

    /// <summary>When the window is minimized, it loses the focus first.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Losing_focus_returns_a_held_figure_or_bonus_to_its_slot(bool isMinimized)
    {
        using var fixture = new BlocksFixture();
        fixture.Fill("####....");
        fixture.Give("Dot");
        fixture.Give(BonusType.Rocket, slot: 1);
        foreach (var view in fixture.Player.Figures.Cast<SlotView>().Concat(fixture.Player.Bonuses).ToList())
        {
            fixture.Player.Hold(view, new(4, 0));
            App.Pointer.Cancel();
            fixture.Game.IsHidden = isMinimized;
            fixture.Player.Run(1);
            fixture.Game.IsHidden = false;
            fixture.Player.Run(1);
            Assert.True(view.Node.Active && view.CurrentPosition == view.Node.WorldPosition);
        }

        Assert.Equal((4, 180), (fixture.Player.CountFilledCells(), fixture.Host.TimeLeft.Value!.Value.TotalSeconds));
    }

    [Fact]
    public void A_field_without_room_is_cleared_and_the_figures_stay()
    {
        using var fixture = new BlocksFixture();
        fixture.Fill(string.Join('/', Enumerable.Repeat("#.#.#.#./.#.#.#.#", 4)));
        fixture.Give("Dot", "Square2", "Line3");
        fixture.Player.Drop(fixture.Player.Figures.First(), new(0, 0));
        fixture.Player.Run(1);
        fixture.Player.Drop(fixture.Player.Figures.First(), new(0, 7));
        Assert.Equal(2, fixture.Player.Figures.Count());
        fixture.Player.Run(5);
        Assert.Equal(0, fixture.Player.CountFilledCells());
        Assert.True(fixture.Player.Play());
        Assert.Single(fixture.Player.Figures);
    }

    [Fact]
    public void Running_out_of_room_resets_a_combo_that_the_last_drop_continued()
    {
        using var fixture = new BlocksFixture();
        fixture.Fill(string.Concat(Enumerable.Repeat("#.#.#.#./.#.#.#.#/", 3)) + "#######./#######.");
        fixture.Give("Dot", "Dot", "Square3");
        for (var row = 0; row < 2; row++) fixture.Player.Drop(fixture.Player.Figures.First(), new(7, row));
        fixture.Player.Run(1);
        Assert.Equal(0u, fixture.Scene.Combo.Series);
    }

    [Fact]
    public void The_first_game_starts_with_a_tutorial_of_three_steps()
    {
        using var fixture = new BlocksFixture(tutorial: true);
        for (var wave = 0; wave < 3; wave++)
        {
            fixture.Player.Run(0.5);
            Assert.Equal(wave < 2, fixture.Scene.TutorialHand.Node.Active);
            if (wave == 0)
            {
                fixture.Player.Drop(fixture.Player.Figures.Single(), new(0, 3));
                Assert.Equal((12, true), (fixture.Player.CountFilledCells(), fixture.Scene.TutorialHand.Node.Active));
                fixture.Player.Drop(fixture.Player.Figures.Single(), new(3, -4));
                Assert.Equal(2, App.Sounds.Played.Count(voice => voice.Clip == Clips.BlockRefused));
            }

            fixture.Player.Drop(fixture.Player.Figures.Single(), new(3, 3));
            Assert.Equal(0, Vector2.Distance(TutorialHandView.Destination, fixture.Scene.Camera.ScreenToWorld(App.Pointer.Position)), 0.01);
            Assert.Equal(0, fixture.Player.CountFilledCells());
            Assert.Equal(180, fixture.Host.TimeLeft.Value!.Value.TotalSeconds);
        }

        fixture.Player.Run(3);
        Assert.True(fixture.Game.Sees("03:00") && !fixture.IsTutorialCompleted);
        // The lines score as much as at the start of a game.
        Assert.InRange(fixture.Host.Score.Value, 5_000u, 10_000u);
        fixture.Game.Tap("Let's play");
        fixture.Player.Run(0.5);
        Assert.True(fixture.IsTutorialCompleted && fixture.Host.TimeLeft.Value!.Value.TotalSeconds < 180);
        Assert.Equal(3, fixture.Player.Figures.Count());
        Assert.True(fixture.Player.Play());
    }

    [Fact]
    public void A_near_miss_in_the_tutorial_lands_in_the_hole_as_previewed()
    {
        using var fixture = new BlocksFixture(tutorial: true);
        fixture.Player.Run(0.5);
        fixture.Player.Hold(fixture.Player.Figures.Single(), new(2, 4));
        Assert.True(fixture.Scene.FieldView[new(4, 3)].Sprite is not null && fixture.Scene.FieldView[new(2, 4)].Sprite is null);
        fixture.Player.LetGo();
        Assert.Equal(0, fixture.Player.CountFilledCells());
    }

    [Fact]
    public void The_tutorial_continues_if_the_first_drop_follows_the_countdown_at_once()
    {
        using var fixture = new BlocksFixture(tutorial: true);
        fixture.Player.Drop(fixture.Player.Figures.Single(), new(3, 3), frames: 1);
        Assert.Equal(0, fixture.Player.CountFilledCells());
    }
}
