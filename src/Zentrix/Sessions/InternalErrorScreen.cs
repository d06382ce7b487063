namespace Velkor.Zentrix.Sessions;

/// <summary>Tells the player that a request has failed. Returns true to retry.</summary>
sealed class InternalErrorScreen : NoticePopup
{
    public InternalErrorScreen(bool canLeave, bool isDiskFull = false)
        : base("error", "InternalError.Title", isDiskFull ? "InternalError.DiskFull" : "InternalError.Message", Buttons(canLeave))
    {
        if (!canLeave) BackButton = null;
    }

    static Button[] Buttons(bool canLeave)
    {
        var tryAgain = MainButton("Universal.TryAgain", "restart");
        return canLeave ? [tryAgain, TextButton("Universal.NotNow")] : [tryAgain];
    }
}
