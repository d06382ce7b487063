namespace Velkor.Zentrix.Sessions;

/// <summary>Shown when retries didn't help: the program can only be closed.</summary>
sealed class FatalErrorScreen : NoticePopup
{
    public FatalErrorScreen() : base("error", "InternalError.Title", "InternalError.CloseMessage", [SideButton("InternalError.Close")]) => BackButton = null;
}
