/*
 * Builds the node tree of the result screen and attaches a TournamentLeaderboardScreenView that
 * refers to the parts to be filled later. Nothing here depends on a tournament: the view's SetCtx
 * supplies the texts and chooses between the waiting row and the result.
 */
using Velkor.Zentrix.Look.Popups;
using Velkor.Zentrix.Tournaments.PlayAgain;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Tournaments.Results;

static class TournamentLeaderboardScreenTemplate
{
    public static TournamentLeaderboardScreenView Build()
    {
        // Empty until SetCtx binds them to the game's title and the tournament's name.
        var (game, title) = (Line("", Styles.Small), Line("", Styles.Heading));
        var close = IconButton("close");
        var top = Row(Column(game, title).Grow(), close).Gap(Room.Medium).Pad(new(Room.Side, Room.Huge, Room.Side, Room.Small));

        var waitingPlayers = Words("", Styles.Body);
        var waiting = Row(Item("clock", 148), Column(Term("TournamentWaiting.Title", Styles.Heading), waitingPlayers).Gap(Room.Tiny).Grow())
            .Gap(Room.Medium).Pad((Room.Side, Room.Medium)).Named("Waiting");
        var result = TournamentResultTemplate.Build();

        var list = LeaderboardListTemplate.Build();
        var playAgain = PlayNewTournamentWidgetTemplate.Build("PlayNewTournament.Play");
        // The waiting row and the result are both in the column, and SetCtx leaves one of them
        // active. The list grows into the height that the others leave free.
        return Stack(Image(Pictures.Find("Brand/night")).Fill(), Column(top, waiting, result, list.Grow(), playAgain).Fill())
            .Fill().Covers().With(new RiseIn()).Named("TournamentLeaderboard")
            .Add(new TournamentLeaderboardScreenView
            {
                GameText = game,
                TitleText = title,
                InProgressState = waiting,
                WaitingPlayersText = waitingPlayers,
                WaitingPlayersTutorialScreen = BuildWaitingExplanation,
                CompletedState = result,
                Leaderboard = list,
                PlayNewTournamentWidgetView = playAgain,
                CloseButton = close,
            });
    }

    /// <summary>
    /// Handed to the view as a template, so a popup is built only when the explanation is due. The
    /// button goes both into the popup and into its view, which needs it to react to the click.
    /// </summary>
    static OneButtonPopupView BuildWaitingExplanation()
    {
        var understood = MainButton("Universal.Understood");
        return PicturePopup("notifications", "TournamentWaiting.HelpTitle", Message("TournamentWaiting.HelpMessage"), understood)
            .Add(new OneButtonPopupView { Button = understood });
    }
}
