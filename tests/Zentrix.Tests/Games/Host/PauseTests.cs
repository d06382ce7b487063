/*
 * Checks what a pause costs in a hosted game: time, points or nothing. Each test opens its own
 * HostedGame, waits until the clock is no longer paused, and then drives the host with key
 * presses, taps and simulated time. The expectations share one scheme: with FreePauses = n, the
 * first n − 1 pauses stop the game's time, the nth lets it run, and later ones also cost
 * PausePenalty points. Adding points is enough to set the time running, so only tests without
 * points, or with exact timing, call StartClock.
 */
using Velkor.Engine;

namespace Zentrix.Tests.Games.Host;

public sealed class PauseTests
{
    // In the steps, a number lets that many seconds pass. The player's pauses end with "go", and the game's holds with "free". The
    // countdown after a pause takes three seconds of the game, even if the pause is free.
    [Theory]
    [InlineData(0, "20 start", 0)]
    [InlineData(0, "start 7 pause 10 go", 20)]
    [InlineData(3, "start pause 10 go pause 10 go", 6)]
    [InlineData(3, "start pause 10 go pause 10 go pause 10 go pause 10 go", 32)]
    [InlineData(0, "start hold 1 pause 2 go 2 free", 2)]
    [InlineData(0, "pause 10 go start hold 3 free", 0)]
    [InlineData(3, "start pause 3601 go pause 4000 go", 4007)]
    public void The_game_clock_runs_on_only_in_pauses_that_are_not_free(int freePauses, string steps, double counted)
    {
        // With three free pauses, only the first two stop the time, so four pauses of ten seconds
        // count 3 + 3 + 13 + 13 = 32. The free hour is shared by the pauses: 3601 seconds use it
        // up and count 1 + 3, so the next pause counts in full, 4000 + 3, which makes 4007.
        const float duration = 10_000;
        using var game = new HostedGame(new() { Seconds = duration, FreePauses = freePauses });
        game.WaitUntilUnpaused();
        // A hold also covers the countdown: in "start hold 1 pause 2 go 2 free", only the two
        // paused seconds count.
        IDisposable? hold = null;
        foreach (var step in steps.Split(' '))
        {
            if (step == "start") game.Host.StartClock();
            else if (step == "pause") game.PressEscape();
            else if (step == "go")
            {
                // Escape toggles the pause, so pressing it without an open pause screen would
                // start a new pause instead of ending one.
                if (game.Shows("Paused")) game.PressEscape();
                game.WaitUntilUnpaused();
            }
            else if (step == "hold") hold = game.Host.HoldClock();
            else if (step == "free") hold!.Dispose();
            else game.Skip(double.Parse(step));
        }
        // The tolerance absorbs the frames that pass during key presses, two for each.
        Assert.Equal(duration - counted, game.SecondsLeft, 0.3);
    }

    [Fact]
    public void Pauses_beyond_the_free_ones_cost_points_and_say_so()
    {
        using var game = new HostedGame(new() { Seconds = 180, FreePauses = 2, PausePenalty = 100 });
        game.WaitUntilUnpaused();
        game.Host.AddPoints(250);
        Assert.Equal(250u, Pause("This pause: free\nNext pause: clock keeps running"));
        Assert.Equal(250u, Pause("This pause: clock keeps running\nNext pause: clock keeps running, score −100"));
        Assert.Equal(150u, Pause("This pause: clock keeps running, score −100\nNext pause: clock keeps running, score −100"));
        Assert.Equal(50u, Pause("This pause: clock keeps running, score −100\nNext pause: clock keeps running, score −100"));
        // Only 50 points are left, so the penalty shrinks to 50 and the score stops at zero. The
        // announcement for the next pause still names the full penalty.
        Assert.Equal(0u, Pause("This pause: clock keeps running, score −50\nNext pause: clock keeps running, score −100"));
        game.Host.AddPoints(250);
        game.Host.FinalizeScore();
        // Once the score is final, a pause no longer announces or takes anything.
        Assert.Equal(250u, Pause("Paused"));

        uint Pause(string costs)
        {
            game.PressEscape();
            game.Run(0.5);
            Assert.True(game.Shows(costs));
            game.Test.Tap("Continue");
            Assert.False(game.Shows("Paused"));
            game.WaitUntilUnpaused();
            return game.Host.Score.Value;
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_game_ends_when_its_time_runs_out_in_a_pause_even_while_hidden(bool isHidden)
    {
        // The single free pause spares the points but not the time. Nine seconds of the pause
        // leave about one of the ten, and two more end the game with all 250 points.
        using var game = new HostedGame(new() { Seconds = 10, FreePauses = 1 });
        game.WaitUntilUnpaused();
        game.Host.AddPoints(250);
        game.PressEscape();
        game.Test.Game.IsHidden = isHidden;
        game.Run(9);
        Assert.Null(game.FinalScore);
        game.Run(2);
        game.Test.Game.IsHidden = false;
        game.Run(1);
        Assert.Equal(250u, game.FinalScore);
        Assert.True(game.Shows("Time's up!") && !game.Shows("Paused") && !App.Clock.IsPaused);
    }

    // The time may also have run out since the last frame.
    [Theory]
    [InlineData(0)]
    [InlineData(1 / 60.0)]
    public void A_pause_in_the_last_frame_costs_no_points(double secondsLeft)
    {
        // Without free pauses, the first pause would normally reduce the 250 points to 150.
        using var game = new HostedGame(new() { Seconds = 10, PausePenalty = 100 });
        game.WaitUntilUnpaused();
        game.Host.AddPoints(250);
        while (game.SecondsLeft > secondsLeft) game.Test.Game.Frame();
        game.Test.Game.IsHidden = true;
        game.Run();
        // Hiding the program has started a pause, but its reported end time has already passed, so
        // the game counts as finished before the penalty applies.
        Assert.True(game.PausedScore!.TimeIsUpAt < App.Clock.UtcNow);
        game.Test.Game.IsHidden = false;
        game.Run();
        Assert.Equal(250u, game.FinalScore);
    }

    [Fact]
    public void The_time_can_run_out_during_the_countdown_after_a_free_pause()
    {
        // Eight of the ten seconds are played and the 20 paused ones are free. The countdown then
        // uses up the last two: one second in, the game still runs, and after 2.5 it is over,
        // before the countdown's three seconds have passed.
        using var game = new HostedGame(new() { Seconds = 10, FreePauses = 2 });
        game.WaitUntilUnpaused();
        game.Host.StartClock();
        game.Run(8);
        game.PressEscape();
        game.Run(20);
        game.PressEscape();
        game.Run(1);
        Assert.Null(game.FinalScore);
        game.Run(1.5);
        Assert.NotNull(game.FinalScore);
    }

    // The first pause is free for an hour. From the second one on, the time keeps running, and the third one costs points.
    [Fact]
    public void A_pause_reports_the_score_and_end_time_that_apply_if_the_player_never_returns()
    {
        // The first pause could last the free hour on top of the 100 seconds, hence 3700. Each
        // countdown then takes three seconds, which leaves 97 and 94. The score includes the seven
        // pending points, and the third pause takes 100 from 257.
        using var game = new HostedGame(new() { Seconds = 100, FreePauses = 2, PausePenalty = 100 });
        game.WaitUntilUnpaused();
        game.Host.GetPendingPoints = () => 7;
        game.Host.AddPoints(250);
        Pause(score: 257, seconds: 3700);
        Pause(score: 257, seconds: 97);
        Pause(score: 157, seconds: 94);
        game.Host.FinalizeScore();
        game.PressEscape();
        Assert.Null(game.PausedScore);

        void Pause(uint score, double seconds)
        {
            game.PressEscape();
            var paused = game.PausedScore!;
            Assert.Equal(score, paused.Score);
            Assert.Equal(seconds, (paused.TimeIsUpAt - App.Clock.UtcNow).TotalSeconds, 0.5);
            game.PressEscape();
            // Resuming withdraws the report by passing null to the callback, so no outdated score
            // can count later.
            Assert.Null(game.PausedScore);
            game.WaitUntilUnpaused();
        }
    }

    [Fact]
    public void Escape_toggles_a_pause_without_another_penalty_and_closes_its_popups()
    {
        using var game = new HostedGame(new() { Seconds = 180, PausePenalty = 100 });
        game.WaitUntilUnpaused();
        game.Host.AddPoints(380);
        // Half a second is shorter than the countdown, so each even press only starts the
        // countdown and the next one returns to the same pause. That is why 380 points drop to 280
        // just once.
        for (var presses = 1; presses <= 30; presses++)
        {
            game.PressEscape();
            game.Run(0.5);
            Assert.Equal(presses % 2 == 1, game.Shows("Paused"));
            Assert.True(App.Clock.IsPaused && game.Host.IsPaused.Value);
        }
        Assert.Equal(280u, game.Host.Score.Value);

        game.PressEscape();
        game.Run(0.5);
        game.Test.Tap("End game");
        game.Run(0.5);
        Assert.True(game.Shows("End the game?"));
        // Escape closes only the topmost popup here; the pause beneath it stays open.
        game.PressEscape();
        Assert.True(game.Shows("Paused") && !game.Shows("End the game?"));
        game.Test.Tap("Continue");
        game.WaitUntilUnpaused();
        Assert.False(game.Result.IsCompleted);
    }

    [Fact]
    public void Hiding_the_program_pauses_only_a_running_game()
    {
        using var game = new HostedGame(new());
        game.WaitUntilUnpaused();
        Hide(game);
        Assert.False(game.Shows("Paused"));
        game.Host.StartClock();
        Hide(game);
        Assert.True(game.Shows("Paused"));
    }

    [Fact]
    public void Games_that_do_not_pause_when_hidden_resume_with_a_countdown()
    {
        using var game = new HostedGame(new() { PausesWhenHidden = false });
        game.WaitUntilUnpaused();
        game.Host.StartClock();
        Hide(game);
        game.Run(1);
        // Hiding the program again restarts the countdown at 3. With the 0.1 seconds that Hide
        // runs at the end, 2.6 seconds are not enough to finish it, but 3.1 are.
        Hide(game);
        Assert.True(game.Shows("3") && !game.Shows("Paused"));
        game.Run(2.5);
        Assert.True(App.Clock.IsPaused);
        game.Run(0.5);
        Assert.False(App.Clock.IsPaused);

        Hide(game, meanwhile: App.Lifecycle.Close);
        game.Run(5);
        Assert.True(game.Shows("End the game?"));
    }

    /// <summary>
    /// Lets the program notice that it is hidden before the optional action runs, then lets a
    /// minute pass without any frames. The last 0.1 seconds after the return already count towards
    /// a countdown.
    /// </summary>
    static void Hide(HostedGame game, Action? meanwhile = null)
    {
        game.Test.Game.IsHidden = true;
        game.Run();
        meanwhile?.Invoke();
        game.Test.Game.Time.Advance(60);
        game.Test.Game.IsHidden = false;
        game.Run();
    }
}
