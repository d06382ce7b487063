/*
 * Builds the update notice; MandatoryUpdateScreenEntity attaches the store action to the button
 * that the view shares with the layout.
 */
using static Velkor.Zentrix.Look.Kit;

namespace Velkor.Zentrix.Screens.Notices;

static class MandatoryUpdateScreenTemplate
{
    public static MandatoryUpdateScreenView Build()
    {
        var update = MainButton("MandatoryUpdate.Update", "update");
        return Notice("update", "MandatoryUpdate.Title", Message("MandatoryUpdate.Message"), update)
            .Add(new MandatoryUpdateScreenView { UpdateButton = update });
    }
}
