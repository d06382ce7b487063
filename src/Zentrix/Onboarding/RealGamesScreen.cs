using Velkor.Engine.Input;
using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Onboarding;

/// <summary>
/// Highlights the first real tournament. Any press closes the screen. A press on the tournament also has its usual effect.
/// </summary>
sealed class RealGamesScreen : AppScreen
{
    public RealGamesScreen(Node tournament)
    {
        // The list is rebuilt while tournaments load, so the first one is looked up each time.
        var first = tournament.Parent!.Children.Take(1);
        var dimmer = new Node("Light").Fill().Add(new Cutout { Targets = first, LetsPressesThrough = true, Color = Palette.Dim });
        var card = Card(Term("Onboarding.RealGames", Styles.Heading.Centered())).FitHeight().Size(900, 0).At(Anchor.Center, y: -300).With(new PopIn());
        var background = new PointerArea { PassesThrough = true };
        // Close one frame later, so that the caller knows what else the press has started.
        background.Clicked += _ => Node.Own(App.Clock.NextFrame(() => CloseWithSound()));
        Stack(dimmer, card).Fill().With(background).With(new FadeIn()).Named("RealGames").Add(this);
    }

    protected override bool DimsBackground => true;

    public override bool GoBack() => CloseWithSound();
}
