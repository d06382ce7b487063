namespace Velkor.Zentrix.Sessions;

/// <summary>Trying again has helped nothing: the program can only be closed.</summary>
sealed class GiveUpScreen : NoticePopup
{
    public GiveUpScreen() : base("error", "InternalError.Title", "InternalError.CloseMessage", [SideButton("InternalError.Close")]) => BackButton = null;
}
