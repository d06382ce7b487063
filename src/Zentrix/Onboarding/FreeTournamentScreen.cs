using Velkor.Engine.Drawing;
using Velkor.Engine.Layout;
using Velkor.Engine.Tweens;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;

namespace Velkor.Zentrix.Onboarding;

/// <summary>Offers a tournament and shows how to enter it. Returns true if the player wants to play.</summary>
sealed class FreeTournamentScreen : AppScreen<bool>
{
    const double SecondsToRead = 0.8;

    readonly FadeGroup _fade = new() { Alpha = 0, Interactable = false };
    readonly Node _hand = Item("hand", 170).Over(Anchor.BottomRight, -40, -90).Node;

    public FreeTournamentScreen(Session session, TournamentEntry entry)
    {
        CloseButton = TextButton("Universal.NotNow");
        var card = new TournamentCard(entry, play: () => Close(true), showInfo: () => session.Open(new PrizesScreen(entry.Tournament)), showsGame: true);
        ItemPopup("trophy-gold", "Onboarding.FreeTournament", Stack(card.Node.With(_fade), _hand), CloseButton).Named("FreeTournament").Add(this);
    }

    protected override void OnStart()
    {
        _hand.Active = false;
        _fade.FadeTo(1, Pace.Normal).Delay(SecondsToRead).Unscaled().OnComplete(() =>
        {
            _fade.Interactable = true;
            _hand.Active = true;
            _hand.ScaleTo(0.86f, 0.5f).Ease(Ease.InOutSine).BackAndForth().Unscaled();
        });
    }
}
