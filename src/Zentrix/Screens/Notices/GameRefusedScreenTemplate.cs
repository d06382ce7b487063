/*
 * Builds the notice for a refused game; its one button is both laid out and handed to the view.
 */
using static Velkor.Zentrix.Look.Kit;

namespace Velkor.Zentrix.Screens.Notices;

static class GameRefusedScreenTemplate
{
    public static GameRefusedScreenView Build()
    {
        var carryOn = MainButton("Universal.Continue");
        return Notice("error", "GameRefused.Title", Message("GameRefused.Message"), carryOn)
            .Add(new GameRefusedScreenView { ContinueButton = carryOn });
    }
}
