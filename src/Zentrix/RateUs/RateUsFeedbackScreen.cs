using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Sessions;

namespace Velkor.Zentrix.RateUs;

/// <summary>Asks a dissatisfied player for feedback. Returns null if the player closes it.</summary>
sealed class RateUsFeedbackScreen : AppScreen<string>
{
    const int CharactersLimit = 1000;

    readonly TextField _input = TextField(Translate("RateUs.Feedback.Placeholder"), Styles.Body);

    public RateUsFeedbackScreen(int starsCount, Session session)
    {
        var avatar = new AvatarView(140);
        var nickname = Line("", Styles.Strong);
        var stars = Enumerable.Range(0, RateUsStar.Count).Select(i => new RateUsStar(56) { IsLit = i < starsCount }.Node);
        _input.IsMultiline = true;
        _input.Padding = Spacing.Medium;
        _input.MaxLength = CharactersLimit;
        var send = MainButton("RateUs.Feedback.Send");
        send.Clicked += () => Close(_input.Text);
        send.Interactable = false;
        _input.Changed += text => send.Interactable = !string.IsNullOrWhiteSpace(text);
        CloseButton = TextButton("RateUs.NotNow");
        Popup(
            Term("RateUs.Feedback.Title", Styles.Title.Centered()),
            Message("RateUs.Feedback.Message"),
            Row(avatar.Node, Column(nickname, Row([.. stars]).Gap(Spacing.Tiny).Height(56)).Gap(Spacing.Small).Grow()).Gap(Spacing.Medium),
            _input.Height(420).On(Surfaces.Well), send, CloseButton).Add(this);
        avatar.Show(session.Avatars, session.Player.AvatarImage);
        Node.Own(session.Player.Name.Subscribe(name => nickname.SetPlain(name ?? "")));
    }

    protected override void OnStart() => _input.Focus();
}
