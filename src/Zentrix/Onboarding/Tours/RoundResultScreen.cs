/*
 * Lists the players up to place 3, and the player's own row if it is lower, under a title that
 * depends on whether the player is among those three.
 */
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Tournaments.Data;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Onboarding.Tours;

/// <summary>How a round ended: its first three, and the player, if they aren't among them.</summary>
sealed class RoundResultScreen : AppScreen
{
    const int Winners = 3;

    public RoundResultScreen(Session session, IEnumerable<LeaderboardUserData> players)
    {
        BackButton = MainButton("Universal.Continue");
        BackButton.Clicked += Close;
        // With the player in place 5, the rows up to place 3 and row 5 are kept, in the order
        // given, as nothing is sorted here.
        var shown = players.Where(player => player.place <= Winners || player.isOwn).ToList();
        var hasWon = shown.Exists(player => player.isOwn && player.place <= Winners);
        Popup([
            Term(hasWon ? "Rounds.Win" : "Rounds.Lose", Styles.Title.Centered()),
            .. shown.Select(player => new PlayerRow(session, player.isOwn).Show(player, default).Node), BackButton]).Named("RoundResult").Add(this);
    }
}
