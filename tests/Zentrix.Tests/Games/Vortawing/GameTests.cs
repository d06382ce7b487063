using Velkor.Engine;
using Velkor.Engine.Nodes;
using Velkor.Engine.World;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Vortawing;
using Velkor.Zentrix.Sounds;
using Velkor.Zentrix.Tournaments;
using Zentrix.Tests.Net;
using Zentrix.Tests.Tournaments;

namespace Zentrix.Tests.Games.Vortawing;

public sealed class GameTests
{
    [Fact]
    public async Task A_game_is_flown_with_the_finger_to_its_end()
    {
        using var table = new VortawingFixture(seed: 3);
        table.Game.Run(2);
        Assert.Equal(0, table.Flight.Time);
        table.Start();
        table.Fly(25);
        Assert.True(table.Flight.Stage > 0 && table.Host.Score.Value == table.Flight.Score);
        Assert.True(App.Sounds.Played.Single(voice => voice.Clip == Clips.FlightMusic).Tempo > 1);

        table.Crash();
        table.Game.Run(0.5);
        Assert.True(table.Game.Sees("Oops! Crashed!"));
        table.Game.Run(3);
        table.Game.Tap("Submit score");
        Assert.Equal(table.Flight.Score, (await table.Result).Score);
        Assert.Equal(["game_start", "core_blocks_end_score"], table.TutorialSteps);
    }

    [Theory]
    [InlineData("Rockets")]
    [InlineData("FlyingRock")]
    public void After_a_crash_all_ends_its_way_then_nothing_moves_and_nothing_new_comes(string last)
    {
        using var table = new VortawingFixture(seed: 29);
        table.Start();
        while (!table.Flight.Course.Obstacles.Any(obstacle => obstacle.IsAwake && obstacle.Plan.Name == last)) table.Fly(0.1f);
        table.Crash();
        var obstacles = table.Flight.Course.Obstacles.ToList();
        Assert.Equal(last == "Rockets", Warnings().Any());
        table.Game.Run(6);
        Assert.Empty(Warnings());
        Assert.Equal(obstacles, table.Flight.Course.Obstacles);
        for (var i = 0; i < 3; i++)
        {
            table.Game.Draw(0.1f).Dispose();
            table.Game.Frame();
        }
        Assert.False(table.Game.HasChanged);

        IEnumerable<Node> Warnings() => App.Scenes.Top.Find<Camera>()!.Node.Children.Where(node => node.Name == "Warning");
    }

    [Fact]
    public async Task Newcomers_are_caught_until_they_tap_and_never_leave_with_nothing()
    {
        using var table = new VortawingFixture(isFirstGame: true);
        table.Start();
        table.Game.Run(3);
        Assert.True(App.Clock.IsPaused && table.Game.Sees("Tap to fly up!"));
        Assert.Equal(["game_start", "core_ufo_fail_save"], table.TutorialSteps);

        // A pause in between leaves the newcomer where they were.
        table.Game.Tap(table.Host.Bar.PauseButton);
        table.Game.Run(0.5);
        table.Game.Tap("Continue");
        table.Game.Run(4);
        Assert.True(App.Clock.IsPaused && !table.Flight.IsOver);
        table.Game.Tap(Screen.Size / 2);
        Assert.True(!App.Clock.IsPaused && table.Flight.VerticalSpeed > 0);

        table.Game.Tap(table.Host.Bar.PauseButton);
        table.Game.Run(0.5);
        table.Game.Tap("End game");
        table.Game.Run(0.5);
        table.Game.Tap("End game");
        Assert.Equal(5u, (await table.Result).Score);
        table.Game.Frame();
        Assert.False(App.Clock.IsPaused);
    }

    [Fact]
    public void Newcomers_whose_points_all_went_into_pauses_see_what_they_get_instead()
    {
        using var table = new VortawingFixture(seed: 3, isFirstGame: true);
        table.Start();
        table.Fly(16.1f);
        while (table.Host.Score.Value > 0)
        {
            table.Host.GoBack();
            table.Game.Run(0.5);
            table.Game.Tap("Continue");
            while (App.Clock.IsPaused) table.Game.Frame();
        }
        table.Crash();
        Assert.Equal(5u, table.Host.Score.Value);
    }

    /// <summary>Some press once more before they see that the flyer rises.</summary>
    [Theory]
    [InlineData(0, 170)]
    [InlineData(0.3, 100)]
    public void Newcomers_who_tap_when_told_get_past_the_first_obstacles(double nervousness, uint points)
    {
        for (var seed = 0; seed < 30; seed++)
        {
            using var table = new VortawingFixture(seed, isFirstGame: true);
            var random = new Random(seed);
            table.Start();
            while (!table.HasLearned)
            {
                table.Game.Frame();
                if (!App.Clock.IsPaused) continue;
                table.Game.Run(0.2 + random.NextDouble());
                table.Game.Tap(Screen.Size / 2);
                if (random.NextDouble() >= nervousness) continue;
                table.Game.Run(0.15 + 0.3 * random.NextDouble());
                table.Game.Tap(Screen.Size / 2);
            }

            Assert.False(table.Flight.IsOver, $"Flight {seed} ended at {table.Flight.Position}");
            Assert.True(table.Flight.Score >= points, $"Flight {seed} brought {table.Flight.Score}");
        }
    }

    [Fact]
    public void Newcomers_who_tap_all_the_time_get_there_too()
    {
        for (var seed = 0; seed < 30; seed++)
        {
            using var table = new VortawingFixture(seed, isFirstGame: true);
            var random = new Random(seed);
            table.Start();
            while (!table.HasLearned)
            {
                table.Game.Tap(Screen.Size / 2);
                table.Game.Run(0.5 * random.NextDouble());
            }

            Assert.False(table.Flight.IsOver, $"Flight {seed} ended at {table.Flight.Position}");
        }
    }

    [Fact]
    public void Whoever_flies_well_is_hardly_stopped_and_has_learned_it_after_the_first_diamonds()
    {
        using var table = new VortawingFixture(seed: 3, isFirstGame: true);
        table.Start();
        table.Fly(5);
        Assert.False(table.HasLearned);
        table.Fly(10);
        Assert.True(table.HasLearned && table.TutorialSteps.Contains("core_ufo_diamond_arrow"));
        var saves = table.TutorialSteps.Count(step => step == "core_ufo_fail_save");
        Assert.InRange(saves, 0, 5);

        // From then on nobody is caught, nor kept from jumping.
        table.Fly(5);
        table.Game.Run(5);
        Assert.True(table.Flight.IsOver);
        Assert.Equal(saves, table.TutorialSteps.Count(step => step == "core_ufo_fail_save"));
    }

    [Fact]
    public void The_tournament_of_the_week_is_flown_ranked_and_paid()
    {
        using var online = new OnlineGame();
        using var run = new TournamentFixture(online).Open();
        online.WaitUntil(() => run.Tournaments.Entries.Any(entry => entry.Tournament.Id == "star-week-vortawing"));
        run.Start(run.Entry("star-week-vortawing", EntryTheme.Blue));
        online.WaitUntil(() => App.Scenes.Top.Find<VortawingGame>() is not null && run.Sees("Play"));
        online.Game.Run(0.5);
        run.Tap("Play");

        var flight = App.Scenes.Top.Find<VortawingGame>()!.Flight;
        var bot = new VortawingBot(flight);
        while (!flight.IsOver)
        {
            if (App.Clock.IsPaused || (flight.Time < 20 && bot.WantsToJump())) App.Pointer.Press(Screen.Size / 2);
            online.Game.Frame();
            App.Pointer.Release(Screen.Size / 2);
        }

        online.Game.Run(3);
        run.Tap("Submit score");
        online.WaitUntil(() => run.IsInMenu);
        online.Advance(minutes: 3);
        online.Await(run.Tournaments.ClaimAllAsync());
        var played = run.Played.Single();
        Assert.Equal((flight.Score, ParticipationState.Claimed), (played.OwnBestScore, played.State.Value));
        Assert.Equal(flight.Score, run.Session.FindBestScore(GameType.Vortawing));
    }
}
