namespace Velkor.Zentrix.Sessions;

/// <summary>Something went wrong. True: try again.</summary>
sealed class InternalErrorScreen(bool canLeave) : NoticePopup("error", "InternalError", Buttons(canLeave))
{
    static Button[] Buttons(bool canLeave)
    {
        var tryAgain = MainButton("Universal.TryAgain", "restart");
        return canLeave ? [tryAgain, TextButton("Universal.NotNow")] : [tryAgain];
    }
}
