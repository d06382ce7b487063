using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Look;

/// <summary>A picture, a title, a message and buttons, above whatever else goes on. The first button answers yes, any other no.</summary>
public abstract class NoticePopup : AppScreen<bool>
{
    /// <summary>The term's title and message are shown.</summary>
    protected NoticePopup(string picture, string term, params Button[] buttons)
        : this(picture, $"{term}.Title", $"{term}.Message", buttons) { }

    protected NoticePopup(string picture, string title, string message, Button[] buttons)
    {
        for (var i = 0; i < buttons.Length; i++)
        {
            var answer = i == 0;
            buttons[i].Clicked += () => Close(answer);
        }
        if (buttons.Length > 1) BackButton = buttons[^1];
        var notice = Kit.Notice(picture, title, [Kit.Message(message), .. buttons.Select(button => button.Node)]);
        if (picture is "error" or "no-internet") notice.Find<PopupView>()!.Sound = Clips.Error;
        notice.Add(this);
    }

    private protected override void OnClosed()
    {
        base.OnClosed();
        App.Sounds.PlayOnce(Clips.PopupClose);
    }
}
