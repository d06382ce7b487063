using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Onboarding;

/// <summary>Leaves only the first real tournament in the light. Any press closes it; one on the tournament does there what it says.</summary>
sealed class RealGamesScreen : AppScreen
{
    public RealGamesScreen(Node tournament)
    {
        // On a slow line others still come in, and each fills the list anew.
        var first = tournament.Parent!.Children.Take(1);
        var light = new Node("Light").Fill().Add(new Cutout { Targets = first, IsOpen = true, Color = Palette.Dim });
        var anywhere = Press(Stack(light, Card(Term("Onboarding.RealGames", Styles.Heading.Centered())).FitHeight().Size(900, 0).At(Anchor.Center, y: -300).With(new PopIn())).Fill());
        anywhere.PassesThrough = true;
        // Whoever waits for the end must know what else the press has begun.
        anywhere.Clicked += () => Node.Own(App.Clock.NextFrame(Close));
        anywhere.Node.With(new FadeIn()).Named("RealGames").Add(this);
    }

    public override bool GoBack() => Leave();
}
