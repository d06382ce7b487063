using Velkor.Engine.Drawing;
using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Games.Match3.Tutorial;

/// <summary>
/// A step of the tutorial, which explains the parts that it doesn't dim. It closes with a button or, if a hand shows a swap, when the
/// player has made that swap.
/// </summary>
sealed class TutorialStepScreen : AppScreen
{
    readonly FadeGroup _fade = new();
    readonly GameHost _host;
    readonly IReadOnlyList<Node> _highlighted;
    readonly Node? _hand;

    /// <param name="showsHand">Whether a hand moves from the first of the nodes to the second.</param>
    public TutorialStepScreen(GameHost host, string term, IReadOnlyList<Node> highlighted, bool showsHand = false)
    {
        (_host, _highlighted) = (host, highlighted);
        var dimmer = new Node("Dimmer").Fill().Add(new Cutout
        {
            Targets = [.. highlighted, host.Bar.PauseButton],
            LetsPressesThrough = true,
            Color = Palette.Dim,
        });
        var next = showsHand ? null : MainButton("MiniTutor.Next");
        if (next is not null) next.Clicked += Close;
        var card = Card(Term(term, Styles.Strong.Centered()), next).Covers().FitHeight().Size(900, 0).At(new(0.5f, 0.5f), 0, showsHand ? -710 : 150);
        _hand = showsHand ? Image(Pictures.Find("Blocks/hand")).Size(156, 192) : null;
        Stack(dimmer, card, _hand).Fill().With(_fade).Named("TutorialStep").Add(this);
        if (_hand is not null) (_hand.AnchorMin, _hand.AnchorMax, _hand.Pivot) = (default, default, new(0.44f, 1));
    }

    public override bool GoBack() => _host.GoBack();

    protected override void OnStart()
    {
        _fade.FadeTo(1, Pace.Normal).From(0);
        if (_hand is null) return;
        _hand.AnchoredPosition = _highlighted[0].ScreenRect.Center;
        _hand.Sequence()
            .Append(_hand.ScaleTo(0.86f, 0.2f).From(1))
            .Append(_hand.MoveTo(_highlighted[1].ScreenRect.Center, 0.6f).Ease(Ease.InOutCubic))
            .Append(_hand.ScaleTo(1, 0.2f))
            .Interval(0.5f)
            .Repeat();
    }
}
