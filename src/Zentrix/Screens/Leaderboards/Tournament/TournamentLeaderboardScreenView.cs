/*
 * Shows how the player stands in one tournament, either still waiting for others or finished with
 * a place and reward. SetCtx is the entry: it fills the title, game and avatar, then reads the
 * participation state to pick one of two branches, InitWaitingState or InitCompleteState. The
 * state is read once and not subscribed to, so a later change doesn't switch the branch.
 * Leaderboard and PlayNewTournamentWidgetView are only exposed here; SetCtx doesn't touch them.
 */
using Velkor.Engine.Widgets;
using Velkor.Framework.Localization;
using Velkor.Zentrix.Core.Data;
using Velkor.Zentrix.Core.Storage;
using Velkor.Zentrix.Look;
using Velkor.Zentrix.Screens.Avatars;
using Velkor.Zentrix.Screens.Leaderboards.PlayAgain;
using Velkor.Zentrix.Screens.Widgets.Popups;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Screens.Leaderboards.Tournament;

public sealed class TournamentLeaderboardScreenView : BaseViewBehaviour
{
    const string WAITING_PLAYERS_TERM = "TournamentWaiting.WaitingPlayers";
    const string WIN_MESSAGE_TERM = "TournamentLeaderboard.CongratulationsMessage";
    const string BE_BETTER_MESSAGE_TERM = "TournamentLeaderboard.BeBetterMessage";

    public required Template<OneButtonPopupView> WaitingPlayersTutorialScreen { get; init; }
    public required Node InProgressState { get; init; }
    public required Node CompletedState { get; init; }

    /// <summary>Lights behind the player: one for each of the first places, the winner's first, and one for all others.</summary>
    public required IReadOnlyList<Node> FirstPlacesBackgrounds { get; init; }
    /// <summary>
    /// Indexed by place minus one, so the winner's crown has to come first.
    /// </summary>
    public required IReadOnlyList<Node> FirstPlaceCrowns { get; init; }
    public required AvatarView AvatarView { get; init; }
    public required Label RankText { get; init; }
    public required Label GameText { get; init; }
    public required Label TitleText { get; init; }
    public required Label ResultMessage { get; init; }
    public required Node RewardContainer { get; init; }
    public required Node RewardHardCurrency { get; init; }
    public required Node RewardGemsCurrency { get; init; }
    public required Label RewardAmount { get; init; }
    public required Label WaitingPlayersText { get; init; }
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
    /// Meant to be called once per view, since each call adds another click handler to CloseButton.
    /// </summary>
    public void SetCtx(Ctx ctx)
    {
        var data = ctx.Data;
        GameText.Text = GameData.GameTypeToString(data.tournament.game.type);
        Node.Own(TitleText.FromLocalizedText(data.tournament.name));
        // The view closes nothing itself: it runs both commands, CloseViewCommand first.
        CloseButton.Clicked += () =>
        {
            ctx.CloseViewCommand.Execute();
            ctx.TournamentResultsCloseCommand.Execute();
        };

        var isInProgress = data.state.Value == TournamentParticipationState.InProgress;
        InProgressState.Active = isInProgress;
        CompletedState.Active = !isInProgress;
        AvatarView.SetCtx(ctx.SpritesStorage, new ObservableValue<string?>(ctx.PlayerAvatarImage));
        if (isInProgress) InitWaitingState(data);
        else InitCompleteState((int)data.ownBestPlace, data.ownTotalReward);
    }

    /// <summary>
    /// The translated text gets the participant count as {0} and the maximum as {1}; a higher index
    /// in a translation would make string.Format throw.
    /// </summary>
    void InitWaitingState(MultipassTournamentParticipationData data) => Node.Own(WaitingPlayersText.FromLocalizedText(
        WAITING_PLAYERS_TERM, data, (text, data) => string.Format(text, data.participantCount, data.tournament.maxParticipantCount)));

    /// <summary>Place 0 means that there is none.</summary>
    void InitCompleteState(int place, RewardData reward)
    {
        // Places beyond the list, and place 0, share the last light. With four lights, place 2
        // gives index 1, while places 9 and 0 both give index 3.
        var light = place > 0 ? Math.Min(place, FirstPlacesBackgrounds.Count) : FirstPlacesBackgrounds.Count;
        for (var i = 0; i < FirstPlacesBackgrounds.Count; i++) FirstPlacesBackgrounds[i].Active = i == light - 1;
        // Unlike the lights there is no shared last entry: place 0 looks for index -1 and a place
        // past the list finds none, so no crown is lit.
        for (var i = 0; i < FirstPlaceCrowns.Count; i++) FirstPlaceCrowns[i].Active = i == place - 1;
        RankText.Node.Active = place > 0;
        RankText.Text = $"<size=60%>#</size>{place}";
        Node.Own(ResultMessage.FromLocalizedText(place is 1 or 2 or 3 ? WIN_MESSAGE_TERM : BE_BETTER_MESSAGE_TERM));

        RewardHardCurrency.Active = reward.tokens > 0;
        // Tokens go before tickets: a reward of 10 tokens and 5 tickets shows only the 10 tokens,
        // and tickets get their icon only when there are no tokens. RewardAmount follows the same
        // order, so icon and number agree.
        RewardGemsCurrency.Active = reward is { tokens: <= 0, tickets: > 0 };
        RewardContainer.Active = reward is { tokens: > 0 } or { tickets: > 0 };
        RewardAmount.Text = reward.tokens > 0 ? Amounts.Tokens(reward.tokens) : $"{reward.tickets:N0}";
    }
}
