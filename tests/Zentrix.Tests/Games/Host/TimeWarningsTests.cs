/*
 * Checks the host's warnings before the time runs out: their texts, their place on the screen and
 * the rhythm of the sounds. Both tests run the game in small steps and record what is new after
 * each one.
 */
using Velkor.Engine;
using Velkor.Engine.Widgets;
using Velkor.Zentrix.Games.Host;

namespace Zentrix.Tests.Games.Host;

public sealed class TimeWarningsTests
{
    [Theory]
    [InlineData(70f, "1 minute left, 30 seconds left, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1, 0")]
    [InlineData(58f, "1 minute left, 30 seconds left, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1, 0")]
    [InlineData(45f, "30 seconds left, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1, 0")]
    [InlineData(null, "")]
    public void The_player_is_told_how_much_time_is_left(float? duration, string messages)
    {
        using var game = new HostedGame(new() { Seconds = duration }, host => host.TimeIsUp = () => { });
        game.WaitUntilUnpaused();
        game.Host.StartClock();
        var warnings = App.Scenes.Root.Find<TimeWarnings>()!;
        var shown = new List<string>();
        // 375 steps of 0.2 seconds cover 75 seconds, more than the longest game here.
        for (var i = 0; i < 75 * 5; i++)
        {
            game.Run(0.2);
            if (warnings.TextRoot.Children.FirstOrDefault() is { } warning)
            {
                // Screen coordinates grow upwards. The warning must stay within the height of the
                // bar at the top, but below the clock and the pause button.
                Assert.True(warning.ScreenRect.Bottom >= Screen.Size.Y - GameBar.Height);
                Assert.DoesNotContain(new[] { game.Host.Bar.Clock, game.Host.Bar.PauseButton.Node }, part => part.ScreenRect.Bottom < warning.ScreenRect.Top);
            }
            shown.AddRange(warnings.Node.FindAll<Label>().Concat(warnings.TextRoot.FindAll<Label>()).Select(label => label.Text).Except(shown).ToList());
        }
        Assert.Equal(messages, string.Join(", ", shown));
    }

    // A pause of 4.5 seconds, with twelve seconds left, ends in the middle of a second.
    [Theory]
    [InlineData(0, 11)]
    [InlineData(4.5, 4)]
    public void The_last_seconds_tick_evenly_until_the_game_ends(double pause, int ticks)
    {
        // The pause is free of points only, so its 4.5 seconds and the countdown's three leave 4.5
        // of the 12: four ticks and one final sound.
        using var game = new HostedGame(new() { Seconds = 12, FreePauses = 1 });
        game.WaitUntilUnpaused();
        game.Host.StartClock();
        if (pause > 0)
        {
            game.PressEscape();
            game.Run(pause);
            game.PressEscape();
            game.WaitUntilUnpaused();
        }
        var ticksAt = new List<double>();
        // The count is taken anew after every frame, so each frame is compared with the one before
        // it.
        for (var soundCount = App.Sounds.Played.Count; game.FinalScore is null; soundCount = App.Sounds.Played.Count)
        {
            game.Run(1 / 60.0);
            if (App.Sounds.Played.Count > soundCount) ticksAt.Add(App.Clock.RealTime);
        }
        Assert.Equal(ticks + 1, ticksAt.Count);
        // Pairs each sound with the next one. The tolerance of 0.03 seconds allows for frames of
        // about 0.017.
        Assert.All(ticksAt.Zip(ticksAt.Skip(1), (tick, next) => next - tick), length => Assert.Equal(1, length, 0.03));
    }
}
