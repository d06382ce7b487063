/*
 * Runs small test games in a real GameHost and follows them from the request to the result.
 * HostedGame opens a game, passes the host to the test's setup code, and lets the test advance
 * time and read what is shown. Most of the tests score through the host, end the game in different
 * ways, and then check the submitted result or what is left in the session. Others check what
 * happens when opening fails or the session is disposed early.
 */
using Velkor.Engine;
using Velkor.Engine.Layout;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Help;
using Velkor.Zentrix.Look;

namespace Zentrix.Tests.Games.Host;

public sealed class GameHostTests
{
    [Fact]
    public async Task A_game_runs_from_its_request_to_its_result()
    {
        var ends = 0;
        using var game = new HostedGame(new() { Seconds = 120 }, host =>
        {
            // Replaces the 120 seconds from the rules.
            host.SetTimeLimit(30.7f);
            host.TimeIsUp = () => ends++;
            host.GetPendingPoints = () => 7;
            host.Leaving.Subscribe(hasGivenUp => host.Stats["last"] = hasGivenUp);
        });
        Assert.False(game.Test.Session.IsInMenu.Value);
        game.Run(20);
        // None of the 20 seconds has been used, because the clock waits for the first points.
        Assert.Equal(30.7, game.SecondsLeft, 0.01);
        game.Host.AddPoints(1_234_500);
        // After 30 of the 30.7 seconds the handler must not have run. The next two seconds go past
        // the limit, and must call it only once.
        game.Run(30);
        Assert.Equal(0, ends);
        game.Run(2);
        Assert.Equal(1, ends);

        // The 7 pending points are added when the time is up, before the game calls End itself.
        Assert.Equal(1_234_507u, game.FinalScore);
        game.Host.End();
        game.Run(1);
        Assert.True(game.Shows("1,234,507") && game.Shows("Time's up!") && !game.Shows("Game over"));
        game.Test.Tap("Submit score");

        var result = await game.Result;
        Assert.Equal(1_234_507u, result.Score);
        // The handler got false, as the player did not give up, and what it wrote into the
        // statistics is still part of the result.
        Assert.Equal(false, result.Stats!["last"]);
        game.Run();
        Assert.True(HostedGame.IsRemoved && game.Test.Session.IsInMenu.Value);
    }

    [Fact]
    public async Task A_game_without_a_TimeIsUp_handler_ends_when_its_time_is_up()
    {
        using var game = new HostedGame(new() { Seconds = 10 }, host =>
        {
            var medal = Kit.MakeButton(Kit.Item("medal", 300)).At(Anchor.Center);
            medal.Clicked += () => host.AddPoints(10);
            medal.Node.SetParent(host.GameRoot);
        });
        game.WaitUntilUnpaused();
        // Five taps on the medal give 5 * 10 = 50 points. They take 2 seconds, so the 12 that
        // follow go past the limit of ten.
        for (var i = 0; i < 5; i++)
        {
            game.Test.Game.Tap(game.Host.GameRoot);
            game.Run(0.4);
        }
        game.Run(12);
        game.Test.Tap("Submit score");
        Assert.Equal(50u, (await game.Result).Score);
    }

    /// <summary>
    /// A first score has nothing to beat and an equal one is no new best, so neither is celebrated.
    /// A victory is, even with 250 against a best of 300.
    /// </summary>
    [Theory]
    [InlineData(null, 250, false, false)]
    [InlineData(250u, 250, false, false)]
    [InlineData(240u, 250, false, true)]
    [InlineData(300u, 250, true, true)]
    public void Only_victories_and_new_bests_are_celebrated(uint? best, uint score, bool isVictory, bool isCelebrated)
    {
        using var game = new HostedGame(new(), bestScore: best);
        game.WaitUntilUnpaused();
        game.Host.AddPoints(score);
        game.Host.End(isVictory ? "Match3/FinishGame.Win" : null);
        game.Run();
        Assert.Equal(isCelebrated, App.Scenes.Root.Find<SunRays>() is not null);
        // A comparison with null is false, so a first score does not expect the text either.
        Assert.Equal(score > best, game.Shows("Your best score yet!"));
    }

    [Fact]
    public void Taps_right_after_the_end_do_not_submit_the_score()
    {
        using var game = new HostedGame(new());
        game.WaitUntilUnpaused();
        game.Host.End();
        // The button is tapped 0.2, 0.4, 0.6 and 0.8 seconds after the end, and must ignore all
        // four. The tap at 1.3 seconds counts.
        for (var taps = 0; taps < 4; taps++)
        {
            game.Run(0.2);
            game.Test.Tap("Submit score");
        }
        Assert.False(game.Result.IsCompleted);
        game.Run(0.5);
        game.Test.Tap("Submit score");
        Assert.True(game.Result.IsCompleted);
    }

    [Fact]
    public void A_game_with_a_start_screen_explains_itself_and_waits_for_the_player()
    {
        using var game = new HostedGame(new() { HasStartScreen = true });
        // However long the help stays open, the game does not start by itself. Closing it is not
        // enough either, as the player still has to tap "Play".
        game.Run(10);
        Assert.True(App.Clock.IsPaused);
        App.Scenes.Root.Find<GameHelpScreen>()!.Close();
        game.Run(0.5);
        game.Test.Tap("Play");
        Assert.False(App.Clock.IsPaused);
    }

    [Fact]
    public async Task Leaving_from_the_pause_keeps_the_score_even_if_the_game_throws()
    {
        using var game = new HostedGame(new(), host => host.Leaving.Subscribe(_ => throw new InvalidOperationException("The handler fails on purpose")));
        game.WaitUntilUnpaused();
        game.Host.AddPoints(50);
        game.PressEscape();
        game.Run(0.5);
        // The first tap chooses to leave and the second confirms it. The handler that throws runs
        // on the way out, and must not stop the score or the removal.
        game.Test.Tap("End game");
        game.Run(0.5);
        game.Test.Tap("End game");
        game.Run();
        Assert.Equal(50u, (await game.Result).Score);
        Assert.True(HostedGame.IsRemoved);
    }

    [Fact]
    public async Task PlayAsync_throws_if_the_game_fails_to_open_and_leaves_nothing_behind()
    {
        using var test = new TestSession();
        // This type has no game to open at all, and the next call fails later, while a real game
        // is being opened.
        await Assert.ThrowsAsync<InvalidOperationException>(() => GameHost.PlayAsync(test.Session, new(GameType.None)));
        // A real game, but without its settings.
        await Assert.ThrowsAnyAsync<Exception>(() => GameHost.PlayAsync(test.Session, new(GameType.Blocks)));
        // Gives the engine a frame to finish removing what the failed attempts had opened.
        test.Game.Frame();
        Assert.True(HostedGame.IsRemoved && test.Session.IsInMenu.Value);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    public void Disposing_the_session_removes_its_game(double after)
    {
        using var game = new HostedGame(new());
        game.Run(after);
        // Covers a game that has just been requested, and one that is paused with its menu open.
        if (after > 0) game.PressEscape();
        game.Test.Session.Dispose();
        game.Run();
        // The task stays incomplete, so nobody gets a result from a game that was cut off.
        Assert.True(HostedGame.IsRemoved && !game.Result.IsCompleted);
    }

    [Fact]
    public void Game_stats_contain_waiting_playing_and_pause_times()
    {
        // Pauses during the tutorial are free, but the statistics include them.
        using var game = new HostedGame(new(), host => host.BeginTutorial());
        game.Run(5.5);
        // Ends the wait before playing at 5.5 seconds, without any points being made.
        game.Host.StartClock();
        game.Run(3);

        // Four seconds in another window, during a pause of ten seconds, count only once.
        game.PressEscape();
        game.Run(2);
        game.Test.Game.HasFocus = false;
        game.Run(4);
        game.Test.Game.HasFocus = true;
        game.Run(4);
        game.PressEscape();
        // The countdown after the pause counts as playing time but not as pause.
        game.WaitUntilUnpaused();

        game.Run(1.6);
        game.Host.End();
        game.Run(7);
        game.Test.Tap("Submit score");
        // The total is 5.5 + 3 + 10 + 1.6 = 20.1 seconds plus about three for the countdown, cut
        // to 23. The 7 seconds after the end are counted apart, and timer_end is 999 because this
        // game has no time limit.
        Dictionary<string, object> expected = new()
        {
            ["time_wait_before_play"] = 5,
            ["time_wait_after_play"] = 7,
            ["time_play_total"] = 23,
            ["timer_end"] = 999,
            ["time_wait_pause_total"] = 10,
            ["pause"] = 1u,
        };
        Assert.Equal(expected, game.Host.Stats);
    }
}
