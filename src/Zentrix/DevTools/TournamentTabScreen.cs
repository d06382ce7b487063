/*
 * Presents a medal count in a popup, with a "+" label over the medal picture. The constructor
 * builds the label, and OnStart makes it move and fade out once.
 */
using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.DevTools;

/// <summary>
/// Shows the medals that the player has won since the start of the medal challenge. A button opens a tournament's prizes.
/// </summary>
sealed class TournamentTabScreen : AppScreen
{
    const float FlightSeconds = 1.2f;

    readonly Node _won;

    public TournamentTabScreen(Session session, Tournament tournament, long medals)
    {
        var prizes = MainButton("Prizes.Title", "trophy");
        prizes.Clicked += () => session.Open(new PrizesScreen(tournament));
        CloseButton = TextButton("Universal.Close");
        _won = Line($"+{medals}", Styles.Title.Centered().In(Palette.GoldLight)).At(Anchor.Center);
        Popup(
            Stack(Item("medal", 300).At(Anchor.Center), _won).Height(300),
            Line($"{medals}", Styles.Display.Centered()), Message("Events.Medals"), prizes, CloseButton).Add(this);
    }

    protected override void OnStart()
    {
        // Moving and fading take equally long, so the label vanishes as it arrives and only the
        // plain count remains.
        var fade = new FadeGroup();
        _won.Add(fade);
        _won.MoveYTo(220, FlightSeconds).Ease(Ease.OutCubic).Unscaled();
        // InQuad starts slowly: halfway through, the label has lost only a quarter of its opacity.
        fade.FadeTo(0, FlightSeconds).Ease(Ease.InQuad).Unscaled();
    }
}
