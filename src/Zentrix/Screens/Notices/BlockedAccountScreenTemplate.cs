/*
 * Builds the blocked-account notice. The button in the layout is the same object the view exposes,
 * so handlers added there answer the press.
 */
using static Velkor.Zentrix.Look.Kit;

namespace Velkor.Zentrix.Screens.Notices;

static class BlockedAccountScreenTemplate
{
    public static BlockedAccountScreenView Build()
    {
        var contact = MainButton("BlockedAccount.Contact", "help");
        return Notice("blocked", "BlockedAccount.Title", Message("BlockedAccount.Message"), contact)
            .Add(new BlockedAccountScreenView { ContactButton = contact });
    }
}
