using Velkor.Engine.Layout;
using Velkor.Zentrix.Sounds;

namespace Velkor.Zentrix.Look;

/// <summary>
/// A popup with a picture, a title, a message and buttons. The answer is true for the first button. Escape clicks the last one.
/// </summary>
public abstract class MessagePopup : AppScreen<bool>
{
    /// <summary><paramref name="term"/> is the prefix of the terms for title and message.</summary>
    protected MessagePopup(Image picture, string term, params Button[] buttons)
        : this(picture, $"{term}.Title", $"{term}.Message", buttons) { }

    protected MessagePopup(Image picture, string title, string message, Button[] buttons)
    {
        for (var i = 0; i < buttons.Length; i++)
        {
            var answer = i == 0;
            buttons[i].Clicked += () => Close(answer);
        }
        BackButton = buttons[^1];
        Popup([
            picture.AlignSelf(Align.Center),
            Term(title, Styles.Title.Centered()),
            Message(message),
            .. buttons.Select(button => button.Node)]).Add(this);
    }

    private protected override void OnClosed()
    {
        base.OnClosed();
        App.Sounds.PlayOnce(Clips.PopupClose);
    }
}
