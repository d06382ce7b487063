using Velkor.Engine.Layout;
using Velkor.Zentrix.Settings;

namespace Velkor.Zentrix.Games.Host;

/// <summary>Waits for the player before a game begins.</summary>
sealed class StartScreen : AppScreen
{
    public StartScreen(GameType game)
    {
        var start = MainButton("Universal.Play", "play");
        start.Clicked += () =>
        {
            Haptics.Play(HapticTypes.LIGHT_IMPACT);
            Close();
        };
        var icon = Image(game.Icon).Size(280, 280).AlignSelf(Align.Center);
        icon.Radius = Round.Card;
        var card = Card(icon, Term(game.Title, Styles.Title.Centered()), start)
            .FitHeight().Size(860, 0).At(Anchor.Center).With(new PopIn());
        Stack(card).Fill().On(Palette.Dim).Covers().Named("Start").Add(this);
    }
}
