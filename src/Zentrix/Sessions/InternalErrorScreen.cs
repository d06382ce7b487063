namespace Velkor.Zentrix.Sessions;

/// <summary>Something went wrong. True: try again.</summary>
sealed class InternalErrorScreen : NoticePopup
{
    public InternalErrorScreen(bool canLeave) : base("error", "InternalError", Buttons(canLeave))
    {
        if (!canLeave) BackButton = null;
    }

    static Button[] Buttons(bool canLeave)
    {
        var tryAgain = MainButton("Universal.TryAgain", "restart");
        return canLeave ? [tryAgain, TextButton("Universal.NotNow")] : [tryAgain];
    }
}
