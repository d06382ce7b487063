using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;

namespace Velkor.Zentrix.Onboarding;

/// <summary>Leaves only the first real tournament in the light. Any press closes it.</summary>
sealed class RealGamesScreen : AppScreen
{
    public RealGamesScreen(Node tournament)
    {
        var light = new Node("Light").Fill().Add(new Cutout { Targets = [tournament], Radius = Round.Card, Color = Palette.Dim });
        BackButton = Button(Stack(light, Card(Term("Onboarding.RealGames", Styles.Heading.Centered())).FitHeight().Size(900, 0).At(Anchor.Center, y: -300)).Fill());
        BackButton.Clicked += Close;
        BackButton.Node.With(new FadeGroup()).With(new PopIn()).Named("RealGames").Add(this);
    }
}
