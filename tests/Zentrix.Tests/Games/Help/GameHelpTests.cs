using System.Numerics;
using Velkor.Engine;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Games.Help;

namespace Zentrix.Tests.Games.Help;

public sealed class GameHelpTests
{
    [Fact]
    public void The_first_page_about_tanks_stays_for_a_second()
    {
        using var page = new TestSession();
        page.Session.Open(new GameHelpScreen(GameType.TankGame));
        page.Tap("Next");
        Assert.False(page.Game.Sees("Got it"));
        page.Game.Run(1);
        page.Tap("Next");
        Assert.True(page.Game.Sees("Got it"));
    }

    [Fact]
    public void The_pages_are_turned_by_button_and_by_swipe()
    {
        using var page = new TestSession();
        var help = page.Session.Open(new GameHelpScreen(GameType.Blocks));
        for (var number = 1; number < GameType.Blocks.Help.Count; number++)
        {
            page.Save($"help-blocks-{number}");
            if (number % 2 == 1) page.Tap("Next");
            else Swipe(-200);
        }
        page.Save($"help-blocks-{GameType.Blocks.Help.Count}");
        Swipe(-200);
        Swipe(200);
        page.Game.Run(0.5);
        page.Tap("Next");
        page.Game.Run(0.5);
        page.Tap("Got it");
        Assert.True(help.Closed.IsCompleted);

        void Swipe(float way)
        {
            var start = new Vector2(540, 1100);
            App.Pointer.Press(start);
            page.Game.Frame();
            for (var step = 1; step <= 40; step++)
            {
                App.Pointer.Move(start + new Vector2(way * step / 40, 0));
                if (step % 4 == 0) page.Game.Frame();
            }
            App.Pointer.Release(start + new Vector2(way, 0));
            page.Game.Frame();
        }
    }
}
