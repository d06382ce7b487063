using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Hidden.Tours;

/// <summary>How a round ended: its first three, and the player, if they aren't among them.</summary>
sealed class RoundResultScreen : AppScreen
{
    public const uint Winners = 3;

    public RoundResultScreen(Session session, IEnumerable<(RankedPlayer User, Prize Prize)> players)
    {
        BackButton = MainButton("Universal.Continue");
        BackButton.Clicked += Close;
        var shown = players.Where(player => player.User.place <= Winners || player.User.isOwn).ToList();
        var hasWon = shown.Exists(player => player.User.isOwn && player.User.place <= Winners);
        Popup([
            Term(hasWon ? "Rounds.Win" : "Rounds.Lose", Styles.Title.Centered()),
            .. shown.Select(player => new PlayerRow(session, player.User.isOwn).Show(player.User, player.Prize).Node), BackButton]).Named("RoundResult").Add(this);
    }
}
