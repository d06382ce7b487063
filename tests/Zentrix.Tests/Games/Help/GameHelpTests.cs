/*
 * Opens help screens in a test session and turns their pages by button and by swipe. The label
 * "Got it" shows that the last page is reached, and tapping it closes the screen.
 */
using System.Numerics;
using Velkor.Engine;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Help;

namespace Zentrix.Tests.Games.Help;

public sealed class GameHelpTests
{
    [Fact]
    public void The_first_help_page_of_TankGame_cannot_be_skipped_for_a_second()
    {
        using var test = new TestSession();
        test.Session.Open(new GameHelpScreen(GameType.TankGame));
        // This tap comes too early and is ignored. The same tap a second later leads to the last
        // page.
        test.Tap("Next");
        Assert.False(test.Game.Sees("Got it"));
        test.Game.Run(1);
        test.Tap("Next");
        Assert.True(test.Game.Sees("Got it"));
    }

    [Fact]
    public void Help_pages_are_turned_by_button_and_by_swipe()
    {
        using var test = new TestSession();
        var help = test.Session.Open(new GameHelpScreen(GameType.Blocks));
        for (var number = 1; number < GameType.Blocks.Help.Count; number++)
        {
            test.SaveScreenshot($"help-blocks-{number}");
            // Odd pages are left by the button and even ones by a swipe, so both ways are used in
            // one pass.
            if (number % 2 == 1) test.Tap("Next");
            else Swipe(-200);
        }
        test.SaveScreenshot($"help-blocks-{GameType.Blocks.Help.Count}");
        // On the last page a swipe forward must neither close the help nor turn further. The swipe
        // back then shows the page before it, so "Next" is there again.
        Swipe(-200);
        Swipe(200);
        test.Game.Run(0.5);
        test.Tap("Next");
        test.Game.Run(0.5);
        test.Tap("Got it");
        Assert.True(help.Closed.IsCompleted);

        void Swipe(float distance)
        {
            var start = new Vector2(540, 1100);
            App.Pointer.Press(start);
            test.Game.Frame();
            // Moves 5 pixels at a time with a frame after every fourth move, so the screen sees a
            // drag of ten steps and not one jump.
            for (var step = 1; step <= 40; step++)
            {
                App.Pointer.Move(start + new Vector2(distance * step / 40, 0));
                if (step % 4 == 0) test.Game.Frame();
            }
            App.Pointer.Release(start + new Vector2(distance, 0));
            test.Game.Frame();
        }
    }
}
