using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Look;

/// <summary>A message in front of all other screens. Derived classes remove the back button if the player must choose an answer.</summary>
public abstract class NoticePopup : MessagePopup
{
    /// <summary><paramref name="term"/> is the prefix of the terms for title and message.</summary>
    protected NoticePopup(string picture, string term, params Button[] buttons)
        : this(picture, $"{term}.Title", $"{term}.Message", buttons) { }

    protected NoticePopup(string picture, string title, string message, Button[] buttons)
        : base(Illustration(picture), title, message, buttons)
    {
        if (picture is "error" or "no-internet") Node.Find<PopupSound>()!.Sound = Clips.Error;
        Node.OnLayer(ScreenLayer.Notice);
    }
}
