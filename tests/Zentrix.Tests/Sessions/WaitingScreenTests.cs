/*
 * Checks that the waiting screen catches taps while it is shown and lets them through once it is
 * hidden. Two triggers show and hide it over a page with one button.
 */
using Velkor.Engine;
using Velkor.Framework.Rx;
using Velkor.Zentrix.Screens.Waiting;
using Velkor.Zentrix.Sessions;
using static Velkor.Zentrix.Look.Kit;

namespace Zentrix.Tests.Sessions;

public sealed class WaitingScreenTests
{
    [Fact]
    public void It_takes_all_presses_while_something_is_awaited()
    {
        using var page = new GalleryPage();
        var presses = 0;
        var button = MainButton("Universal.Continue");
        button.Clicked += () => presses++;
        page.Show(button.Size(600, 136));
        var (show, hide) = (new ReactiveTrigger(), new ReactiveTrigger());
        using var screen = new WaitingScreenEntity(new()
        {
            viewPrefab = new ScreenViewsContent().WaitingScreenView,
            uiRoot = page.Root,
            showScreen = show,
            hideScreen = hide,
        });

        show.Notify();
        page.Save("waiting");
        page.Tap("Continue");
        // The button becomes reachable again only after some time has passed, hence the short run.
        // Of the two taps, just this second one counts.
        hide.Notify();
        page.Game.Run(0.3);
        page.Tap("Continue");

        Assert.Equal(1, presses);
    }
}
