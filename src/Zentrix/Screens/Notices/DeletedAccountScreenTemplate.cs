/*
 * Builds the farewell notice; its single button goes both into the layout and to the view, which
 * needs it for the callback.
 */
using static Velkor.Zentrix.Look.Kit;

namespace Velkor.Zentrix.Screens.Notices;

static class DeletedAccountScreenTemplate
{
    public static DeletedAccountScreenView Build()
    {
        var carryOn = MainButton("Universal.Continue");
        return Notice("sent", "DeletedAccount.Title", Message("DeletedAccount.Message"), carryOn)
            .Add(new DeletedAccountScreenView { ContinueButton = carryOn });
    }
}
