namespace Velkor.Zentrix.Sessions;

/// <summary>Shown when retries didn't help. The player can only close the program.</summary>
sealed class FatalErrorScreen : NoticePopup
{
    public FatalErrorScreen() : base("error", "InternalError.Title", "InternalError.CloseMessage", [SideButton("InternalError.Close")]) => BackButton = null;
}
