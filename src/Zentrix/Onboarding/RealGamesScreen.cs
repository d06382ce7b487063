using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;

namespace Velkor.Zentrix.Onboarding;

/// <summary>Leaves only the first real tournament in the light. Any press closes it; one on the tournament does there what it says.</summary>
sealed class RealGamesScreen : AppScreen
{
    readonly FadeGroup _fade = new();

    public RealGamesScreen(Node tournament)
    {
        var light = new Node("Light").Fill().Add(new Cutout { Targets = [tournament], IsOpen = true, Radius = Round.Card, Color = Palette.Dim });
        var anywhere = Button(Stack(light, Card(Term("Onboarding.RealGames", Styles.Heading.Centered())).FitHeight().Size(900, 0).At(Anchor.Center, y: -300).With(new PopIn())).Fill());
        anywhere.PassesThrough = true;
        // Whoever waits for the end must know what else the press has begun.
        anywhere.Clicked += () => Node.Own(App.Clock.NextFrame(Close));
        anywhere.Node.With(_fade).Named("RealGames").Add(this);
    }

    public override bool GoBack() => Leave();

    protected override void OnStart() => _fade.FadeTo(1, Pace.Normal).From(0).Unscaled();
}
