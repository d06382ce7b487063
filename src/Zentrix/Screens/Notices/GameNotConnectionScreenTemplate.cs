/*
 * Builds the notice for a score that couldn't be handed in, with try again as its only button,
 * shared by layout and view.
 */
using static Velkor.Zentrix.Look.Kit;

namespace Velkor.Zentrix.Screens.Notices;

static class GameNotConnectionScreenTemplate
{
    public static GameNotConnectionScreenView Build()
    {
        var tryAgain = MainButton("Universal.TryAgain", "restart");
        return Notice("no-internet", "GameNotConnection.Title", Message("GameNotConnection.Message"), tryAgain)
            .Add(new GameNotConnectionScreenView { TryAgainButton = tryAgain });
    }
}
