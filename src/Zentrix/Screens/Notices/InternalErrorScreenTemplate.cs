/*
 * Builds the error notice with both variants in it: a message with try again, and a closing
 * message with a close button. InternalErrorScreenView.SetCtx later leaves one pair active, so all
 * four parts must be handed over.
 */
using static Velkor.Zentrix.Look.Kit;

namespace Velkor.Zentrix.Screens.Notices;

static class InternalErrorScreenTemplate
{
    public static InternalErrorScreenView Build()
    {
        var message = Message("InternalError.Message");
        var closeMessage = Message("InternalError.CloseMessage");
        var tryAgain = MainButton("Universal.TryAgain", "restart");
        var close = SideButton("InternalError.Close");
        return Notice("error", "InternalError.Title", message, closeMessage, tryAgain, close).Add(new InternalErrorScreenView
        {
            InternalErrorMessage = message,
            CloseMessage = closeMessage,
            TryAgainButton = tryAgain,
            CloseButton = close,
        });
    }
}
