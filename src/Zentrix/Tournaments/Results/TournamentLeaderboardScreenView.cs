/*
 * Fills the result screen from a participation. SetCtx binds the texts, wires up the close button
 * and shows either the waiting row or the result, depending on the state at that moment. The
 * leaderboard, the play-again widget and the waiting explanation are only held here, for
 * TournamentLeaderboardScreenEntity to fill or open.
 */
using Velkor.Framework.Localization;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Look.Avatars;
using Velkor.Zentrix.Look.Popups;
using Velkor.Zentrix.Tournaments.Data;
using Velkor.Zentrix.Tournaments.PlayAgain;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Tournaments.Results;

public sealed class TournamentLeaderboardScreenView : BaseViewBehaviour
{
    const string WAITING_PLAYERS_TERM = "TournamentWaiting.WaitingPlayers";

    public required Label GameText { get; init; }
    public required Label TitleText { get; init; }
    public required Node InProgressState { get; init; }
    public required Label WaitingPlayersText { get; init; }
    public required Template<OneButtonPopupView> WaitingPlayersTutorialScreen { get; init; }
    public required TournamentResultView CompletedState { get; init; }
    public required LeaderboardListView Leaderboard { get; init; }
    public required PlayNewTournamentWidgetView PlayNewTournamentWidgetView { get; init; }
    public required Button CloseButton { get; init; }

    public readonly record struct Ctx
    {
        public required MultipassTournamentParticipationData Data { get; init; }
        public required string? PlayerAvatarImage { get; init; }
        public required RemoteSpritesStorage SpritesStorage { get; init; }
        public required ObservableCommand CloseViewCommand { get; init; }
        public required ObservableCommand TournamentResultsCloseCommand { get; init; }
    }

    /// <summary>
    /// Call this once per view: a second call would add another click handler, and one click would
    /// then execute both commands twice.
    /// </summary>
    public void SetCtx(Ctx ctx)
    {
        var data = ctx.Data;
        Node.Own(GameText.FromLocalizedText(data.tournament.game.type.Title));
        Node.Own(TitleText.FromLocalizedText(data.tournament.name));
        CloseButton.Clicked += () =>
        {
            // Closing comes first, so the entity is disposed and Active is false before the menu
            // is told to go on.
            ctx.CloseViewCommand.Execute();
            ctx.TournamentResultsCloseCommand.Execute();
        };

        // Read once, so the screen keeps its form even if the tournament ends while it is open.
        var isInProgress = data.state.Value == TournamentParticipationState.InProgress;
        InProgressState.Active = isInProgress;
        CompletedState.Node.Active = !isInProgress;
        // The translated text is a format string: with 3 participants of at most 5, {0} becomes 3
        // and {1} becomes 5.
        Node.Own(WaitingPlayersText.FromLocalizedText(
            WAITING_PLAYERS_TERM, data, (text, data) => string.Format(text, data.participantCount, data.tournament.maxParticipantCount)));
        // While the tournament is in progress the result is hidden, and it gets no context.
        if (!isInProgress)
            CompletedState.SetCtx(new()
            {
                Place = (int)data.ownBestPlace,
                Reward = data.ownTotalReward,
                PlayerAvatarImage = ctx.PlayerAvatarImage,
                SpritesStorage = ctx.SpritesStorage,
            });
    }
}
