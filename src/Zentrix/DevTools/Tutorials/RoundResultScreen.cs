using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.DevTools.Tutorials;

/// <summary>The result of a round: the first three places, and the player's own place.</summary>
sealed class RoundResultScreen : AppScreen
{
    public const uint Winners = 3;

    public RoundResultScreen(Session session, IEnumerable<Standing> places)
    {
        CloseButton = MainButton("Universal.Continue");
        var shown = places.Where(place => place.Player.Place <= Winners || place.Player.IsOwn).ToList();
        var hasWon = shown.Exists(place => place.Player.IsOwn && place.Player.Place <= Winners);
        Popup([
            Term(hasWon ? "Rounds.Win" : "Rounds.Lose", Styles.Title.Centered()),
            .. shown.Select(place => new PlayerRow(session, place.Player.IsOwn).Show(place.Player, place.Prize).Node), CloseButton]).Named("RoundResult").Add(this);
    }
}
