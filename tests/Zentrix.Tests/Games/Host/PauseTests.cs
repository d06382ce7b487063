using Velkor.Engine;
using Velkor.Engine.Input;

namespace Zentrix.Tests.Games.Host;

public sealed class PauseTests
{
    // Numbers are seconds that pass; pauses by the player and holds by the game begin and end by turns.
    [Theory]
    [InlineData(0, "20 start", 0)]
    [InlineData(0, "start 7 pause 10 pause", 17)]
    [InlineData(3, "start pause 10 pause pause 10 pause", 0)]
    [InlineData(3, "start pause 10 pause pause 10 pause pause 10 pause pause 10 pause", 20)]
    [InlineData(0, "start hold 1 pause 2 pause 2 hold", 2)]
    [InlineData(0, "start pause 2 hold 2 pause 1 hold", 4)]
    [InlineData(0, "pause 10 start 5 pause", 5)]
    [InlineData(0, "pause 10 pause start hold 3 hold", 0)]
    [InlineData(3, "start pause 3601 pause 4000 pause", 4001)]
    public void The_clock_counts_only_what_the_player_pays_for(ushort freePauses, string course, double counted)
    {
        const float duration = 10_000;
        using var game = new HostedGame(FakeGame.Scene(duration, new(freePauses, 0)));
        game.Run();
        foreach (var step in course.Split(' '))
        {
            if (step == "start") game.Game.startGameTrigger.Notify();
            else if (step == "pause") game.Paused.Value = !game.Paused.Value;
            else if (step == "hold") game.Game.timerPaused.Value = !game.Game.timerPaused.Value;
            else game.Skip(double.Parse(step));
        }
        Assert.Equal(duration - counted, game.Game.gameOverTimeLeft.Value!.Value.TotalSeconds, 0.05);
    }

    [Fact]
    public void Pauses_beyond_the_free_ones_cost_points()
    {
        using var game = new HostedGame(FakeGame.Scene(pauses: new(2, 100)));
        game.Run();
        game.Game.addScoreEvent.Notify(250);
        Assert.Equal([250, 250, 150, 50, 0], Enumerable.Range(0, 5).Select(_ => Pause()));

        game.Game.addScoreEvent.Notify(30);
        game.Game.finishGameTrigger.Notify();
        Assert.Equal(30u, Pause());

        uint Pause()
        {
            game.Press(Key.Escape);
            game.Run(0.5);
            Assert.True(game.Shows("Paused"));
            game.Page.Tap("Continue");
            Assert.False(game.Shows("Paused"));
            return game.Game.gameScore.Value;
        }
    }

    [Fact]
    public void The_game_stands_still_until_the_countdown_after_a_pause_is_over()
    {
        using var game = new HostedGame(FakeGame.Scene(pauses: new(5, 0), hasCountdown: true));
        game.Run(4);
        game.Game.startGameTrigger.Notify();
        game.Paused.Value = true;
        game.Run(5);
        game.Paused.Value = false;
        game.Run(1.5);
        Assert.True(App.Clock.IsHeld && game.Shows("2"));

        // A new pause calls the countdown off.
        game.Paused.Value = true;
        game.Run(10);
        Assert.True(App.Clock.IsHeld && game.Shows("Paused"));
        game.Paused.Value = false;
        game.Run(2.9);
        Assert.True(App.Clock.IsHeld);
        game.Run(0.2);
        Assert.False(App.Clock.IsHeld);
        Assert.Equal(120, game.Game.gameOverTimeLeft.Value!.Value.TotalSeconds, 0.2);
    }

    [Fact]
    public void The_back_key_pauses_once_however_long_it_is_held()
    {
        using var game = new HostedGame(FakeGame.Scene());
        game.Run();
        for (var i = 0; i < 4; i++)
        {
            App.Keyboard.Press(Key.Escape);
            game.Run();
            Assert.True(game.Paused.Value);
        }
    }

    [Fact]
    public void Hiding_the_program_pauses_only_a_running_game()
    {
        using var game = new HostedGame(FakeGame.Scene());
        game.Run();
        Hide();
        Assert.False(game.Paused.Value);
        game.Game.startGameTrigger.Notify();
        Hide();
        Assert.True(game.Paused.Value);

        void Hide()
        {
            game.Page.Game.IsHidden = true;
            game.Run();
            game.Page.Game.IsHidden = false;
            game.Run();
        }
    }
}
