/*
 * Plays Vortawing by touch and checks scores, sounds, tutorial steps and what remains on the
 * screen. VortawingFixture flies and crashes in most tests; the newcomer tests use its first-game
 * mode, where the tutorial stops the clock until the player taps. The last test goes the whole way
 * through a tournament instead, with OnlineGame and a bot. Time passes only as the tests run
 * frames, so each check follows a run that is long enough for its effect.
 */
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
    public async Task A_game_can_be_played_by_touch_to_its_end()
    {
        using var fixture = new VortawingFixture(seed: 3);
        fixture.Game.Run(2);
        // Two seconds have passed on the host, yet the flight itself waits for Start.
        Assert.Equal(0, fixture.Flight.Time);
        fixture.Start();
        fixture.Fly(25);
        Assert.True(fixture.Flight.Stage > 0 && fixture.Host.Score.Value == fixture.Flight.Score);
        // Single also fails if the music was started twice, for example when the stage changed.
        Assert.True(App.Sounds.Played.Single(voice => voice.Clip == Clips.FlightMusic).Tempo > 1);

        fixture.Crash();
        fixture.Game.Run(0.5);
        Assert.True(fixture.Game.Sees("Oops! Crashed!"));
        fixture.Game.Run(3);
        fixture.Game.Tap("Submit score");
        Assert.Equal(fixture.Flight.Score, (await fixture.Result).Score);
        // The whole list is compared, so a tutorial step in an ordinary game would fail the test.
        Assert.Equal(["game_start", "core_blocks_end_score"], fixture.TutorialSteps);
    }

    [Theory]
    [InlineData("Rockets")]
    [InlineData("FlyingRock")]
    public void After_a_crash_obstacles_finish_their_movement_and_no_new_ones_appear(string obstacleName)
    {
        // The loop below has no limit, so the seed must bring both kinds of obstacles within the
        // bot's reach.
        using var fixture = new VortawingFixture(seed: 29);
        fixture.Start();
        while (!fixture.Flight.Course.Obstacles.Any(obstacle => obstacle.IsReached && obstacle.Plan.Name == obstacleName)) fixture.Fly(0.1f);
        fixture.Crash();
        // A copy is needed, because the comparison after six seconds would otherwise set the
        // course's list against itself.
        var obstacles = fixture.Flight.Course.Obstacles.ToList();
        // At the crash, rockets still show a warning and a flying rock doesn't; later no warning
        // may be left.
        Assert.Equal(obstacleName == "Rockets", Warnings().Any());
        fixture.Game.Run(6);
        Assert.Empty(Warnings());
        Assert.Equal(obstacles, fixture.Flight.Course.Obstacles);
        for (var i = 0; i < 3; i++)
        {
            fixture.Game.Draw(0.1f).Dispose();
            fixture.Game.Frame();
        }
        // With all movement finished, drawing and running frames must leave nothing new to draw.
        Assert.False(fixture.Game.HasChanged);

        IEnumerable<Node> Warnings() => App.Scenes.Root.Find<Camera>()!.Node.Children.Where(node => node.Name == "Warning");
    }

    [Fact]
    public async Task The_tutorial_pauses_before_a_crash_until_a_tap_and_ensures_a_minimum_score()
    {
        using var fixture = new VortawingFixture(isFirstGame: true);
        fixture.Start();
        fixture.Game.Run(3);
        // Nobody has tapped for three seconds, so the tutorial has stopped the clock instead of
        // letting the flyer crash.
        Assert.True(App.Clock.IsPaused && fixture.Game.Sees("Tap to fly up!"));
        Assert.Equal(["game_start", "core_ufo_fail_save"], fixture.TutorialSteps);

        // After a pause, the new player continues from the same position.
        fixture.Game.Tap(fixture.Host.Bar.PauseButton);
        fixture.Game.Run(0.5);
        fixture.Game.Tap("Continue");
        fixture.Game.Run(4);
        // The clock has run and stopped again: the rescue also works after a pause by the player.
        Assert.True(App.Clock.IsPaused && !fixture.Flight.IsOver);
        fixture.Game.Tap(Screen.Size / 2);
        // One tap does both, resuming the clock and jumping. If it only resumed, the flyer would
        // keep falling.
        Assert.True(!App.Clock.IsPaused && fixture.Flight.VerticalSpeed > 0);

        fixture.Game.Tap(fixture.Host.Bar.PauseButton);
        fixture.Game.Run(0.5);
        fixture.Game.Tap("End game");
        fixture.Game.Run(0.5);
        fixture.Game.Tap("End game");
        // The newcomer gave up early and still gets the minimum of 5 points.
        Assert.Equal(5u, (await fixture.Result).Score);
        fixture.Game.Frame();
        // The clock belongs to the whole app, so the tutorial's pause must not outlast the game.
        Assert.False(App.Clock.IsPaused);
    }

    [Fact]
    public void Newcomers_who_lost_all_points_to_pauses_still_get_the_minimum_score()
    {
        using var fixture = new VortawingFixture(seed: 3, isFirstGame: true);
        fixture.Start();
        fixture.Fly(16.1f);
        // Each round pauses and continues once, and the loop ends only because that costs points.
        while (fixture.Host.Score.Value > 0)
        {
            fixture.Host.GoBack();
            fixture.Game.Run(0.5);
            fixture.Game.Tap("Continue");
            while (App.Clock.IsPaused) fixture.Game.Frame();
        }
        fixture.Crash();
        // The minimum is applied at the crash, after the score had fallen to zero.
        Assert.Equal(5u, fixture.Host.Score.Value);
    }

    /// <summary>Some players press again before they see that the flyer rises.</summary>
    [Theory]
    [InlineData(0, 170)]
    [InlineData(0.3, 100)]
    public void Newcomers_who_tap_when_told_get_past_the_first_obstacles(double extraTapRate, uint points)
    {
        for (var seed = 0; seed < 30; seed++)
        {
            using var fixture = new VortawingFixture(seed, isFirstGame: true);
            // Taps get their own generator with the flight's seed, so a failed flight can be
            // repeated from the number in the message.
            var random = new Random(seed);
            fixture.Start();
            while (!fixture.IsTutorialCompleted)
            {
                fixture.Game.Frame();
                if (!App.Clock.IsPaused) continue;
                // The player reacts after 0.2 to 1.2 seconds.
                fixture.Game.Run(0.2 + random.NextDouble());
                fixture.Game.Tap(Screen.Size / 2);
                // A rate of 0 skips the second tap each time, as NextDouble is never below 0. At
                // 0.3, about three in ten stops get one, 0.15 to 0.45 seconds later.
                if (random.NextDouble() >= extraTapRate) continue;
                fixture.Game.Run(0.15 + 0.3 * random.NextDouble());
                fixture.Game.Tap(Screen.Size / 2);
            }

            Assert.False(fixture.Flight.IsOver, $"Flight {seed} ended at {fixture.Flight.Position}");
            Assert.True(fixture.Flight.Score >= points, $"Flight {seed} scored {fixture.Flight.Score}");
        }
    }

    [Fact]
    public void Newcomers_who_tap_constantly_also_complete_the_tutorial()
    {
        for (var seed = 0; seed < 30; seed++)
        {
            using var fixture = new VortawingFixture(seed, isFirstGame: true);
            var random = new Random(seed);
            fixture.Start();
            while (!fixture.IsTutorialCompleted)
            {
                // Taps come whether or not the clock is paused, up to half a second apart.
                fixture.Game.Tap(Screen.Size / 2);
                fixture.Game.Run(0.5 * random.NextDouble());
            }

            Assert.False(fixture.Flight.IsOver, $"Flight {seed} ended at {fixture.Flight.Position}");
        }
    }

    [Fact]
    public void Good_players_complete_the_tutorial_after_the_first_diamonds_with_few_stops()
    {
        using var fixture = new VortawingFixture(seed: 3, isFirstGame: true);
        fixture.Start();
        fixture.Fly(5);
        Assert.False(fixture.IsTutorialCompleted);
        fixture.Fly(10);
        Assert.True(fixture.IsTutorialCompleted && fixture.TutorialSteps.Contains("core_ufo_diamond_arrow"));
        // The count is kept to show later that no more rescues were added.
        var saves = fixture.TutorialSteps.Count(step => step == "core_ufo_fail_save");
        Assert.InRange(saves, 0, 5);

        // From then on, the tutorial neither saves the player nor blocks jumps.
        fixture.Fly(5);
        // Five seconds without a jump must now end the flight, as nothing stops the clock any
        // more.
        fixture.Game.Run(5);
        Assert.True(fixture.Flight.IsOver);
        Assert.Equal(saves, fixture.TutorialSteps.Count(step => step == "core_ufo_fail_save"));
    }

    [Fact]
    public void The_weekly_event_tournament_can_be_played_and_its_prize_claimed()
    {
        // Declared first and so disposed last, because the tournament fixture uses it.
        using var online = new OnlineGame();
        using var fixture = new TournamentFixture(online).Open();
        online.WaitUntil(() => fixture.Tournaments.Entries.Any(entry => entry.Tournament.Id == "star-week-vortawing"));
        fixture.Start(fixture.Entry("star-week-vortawing", EntryTheme.Gems));
        online.WaitUntil(() => App.Scenes.Root.Find<VortawingGame>() is not null && fixture.Sees("Play"));
        online.Game.Run(0.5);
        fixture.Tap("Play");

        var flight = App.Scenes.Root.Find<VortawingGame>()!.Flight;
        var bot = new VortawingBot(flight);
        while (!flight.IsOver)
        {
            // A press ends a tutorial pause. After 20 seconds of flight the bot no longer jumps,
            // so the flight is sure to end.
            if (App.Clock.IsPaused || (flight.Time < 20 && bot.WantsToJump())) App.Pointer.Press(Screen.Size / 2);
            online.Game.Frame();
            // Without the release, the next press wouldn't count as a new one.
            App.Pointer.Release(Screen.Size / 2);
        }

        online.Game.Run(3);
        fixture.Tap("Submit score");
        online.WaitUntil(() => fixture.IsInMenu);
        online.Advance(minutes: 3);
        online.Await(fixture.Tournaments.ClaimAllAsync());
        var played = fixture.Played.Single();
        Assert.Equal((flight.Score, ParticipationState.Claimed), (played.OwnBestScore, played.State.Value));
        // A tournament flight also counts as the player's best score in the game itself.
        Assert.Equal(flight.Score, fixture.Session.FindBestScore(GameType.Vortawing));
    }
}
