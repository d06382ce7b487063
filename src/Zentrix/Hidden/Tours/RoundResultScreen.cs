using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Hidden.Tours;

/// <summary>How a round ended: its first three, and the player, if they aren't among them.</summary>
sealed class RoundResultScreen : AppScreen
{
    public const uint Winners = 3;

    public RoundResultScreen(Session session, IEnumerable<(RankedPlayer User, Prize Prize)> players)
    {
        CloseButton = MainButton("Universal.Continue");
        var shown = players.Where(player => player.User.Place <= Winners || player.User.IsOwn).ToList();
        var hasWon = shown.Exists(player => player.User.IsOwn && player.User.Place <= Winners);
        Popup([
            Term(hasWon ? "Rounds.Win" : "Rounds.Lose", Styles.Title.Centered()),
            .. shown.Select(player => new PlayerRow(session, player.User.IsOwn).Show(player.User, player.Prize).Node), CloseButton]).Named("RoundResult").Add(this);
    }
}
