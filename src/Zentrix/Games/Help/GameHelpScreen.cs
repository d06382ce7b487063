using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Games.Help;

/// <summary>Explains a game on a few pages, which the player turns with a button or by swiping.</summary>
sealed class GameHelpScreen : AppScreen
{
    const float PictureWidth = 820;
    const float DotSize = 20;

    readonly IReadOnlyList<HelpPage> _pages;
    readonly Image _picture = Image(null).Size(PictureWidth, 620).AlignSelf(Align.Center);

    // High enough for the longest text, so that the card keeps its size from page to page.
    readonly Label _text = Paragraph("", Styles.Body.Centered()).Height(170);
    readonly Button _next = MainButton("MiniTutor.Next");
    readonly Button _done = MainButton("MiniTutor.Done", "check");
    readonly Panel[] _dots;
    int _page;

    public GameHelpScreen(GameType game)
    {
        _pages = game.Help;
        _dots = [.. _pages.Select(_ => Stack().Size(DotSize, DotSize).Add(new Panel { Style = Dot(Palette.Edge) }))];
        _picture.Node.Add(new SwipeInput()).Swiped += direction => Turn(direction == SwipeDirection.Left ? 1 : direction == SwipeDirection.Right ? -1 : 0);
        _next.Clicked += () => Turn(1);
        _done.Clicked += Close;
        CloseButton = IconButton("close", 88).Over(Anchor.TopRight, 24, 24);
        Popup(
            _picture, _text, Row([.. _dots.Select(dot => dot.Node)]).Gap(Spacing.Small).Along(Align.Center).Height(DotSize),
            Stack(_next.Fill(), _done.Fill()).Height(Spacing.Button), CloseButton).Named("Help").Add(this);
        Turn(0);
        if (game.FirstHelpSeconds == 0) return;
        _next.Interactable = false;
        Node.Own(App.Clock.Unscaled.After(game.FirstHelpSeconds, () => _next.Interactable = true));
    }

    void Turn(int pages)
    {
        if (!_next.Interactable || _page + pages < 0 || _page + pages >= _pages.Count) return;
        _page += pages;
        var (term, picture) = _pages[_page];
        _text.SetTerm(term);
        _picture.Picture = Pictures.Find($"HowToPlay/{picture}");
        _done.Node.Active = _page == _pages.Count - 1;
        _next.Node.Active = !_done.Node.Active;
        for (var i = 0; i < _dots.Length; i++) _dots[i].Style = Dot(i == _page ? Palette.Gold : Palette.Edge);
    }

    static PanelStyle Dot(Color color) => new() { Fill = color, Radius = Corners.Full };
}
