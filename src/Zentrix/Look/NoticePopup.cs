using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Look;

/// <summary>A message that must be seen whatever else goes on. One that has to be answered does without its way back.</summary>
public abstract class NoticePopup : MessagePopup
{
    /// <summary>The term's title and message are shown.</summary>
    protected NoticePopup(string picture, string term, params Button[] buttons)
        : this(picture, $"{term}.Title", $"{term}.Message", buttons) { }

    protected NoticePopup(string picture, string title, string message, Button[] buttons)
        : base(Illustration(picture), title, message, buttons)
    {
        if (picture is "error" or "no-internet") Node.Find<PopupSound>()!.Sound = Clips.Error;
        Node.OnLayer(ScreenLayer.Notice);
    }
}
