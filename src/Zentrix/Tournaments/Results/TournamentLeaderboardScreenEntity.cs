/*
 * Opens the result screen of one participation and keeps it until it is closed. The constructor
 * does all the work: it wires up the ways to close, instantiates the view, gives the play-again
 * widget and the view their contexts, fills the leaderboard and sets Active. Closing means
 * disposing this entity, and OnDispose then asks for the push notification prompt and resets
 * Active. While the tournament is in progress, free places are added to the rows, and a popup
 * explains the waiting once.
 */
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Notifications;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sessions.Storage;
using Velkor.Zentrix.Tournaments.Data;
using Velkor.Zentrix.Tournaments.PlayAgain;
using Velkor.Zentrix.Tournaments.Standings;

namespace Velkor.Zentrix.Tournaments.Results;

/// <summary>
/// The result of one tournament: the player's place and prize, or who is still awaited, among the others. It shows how
/// things stood when it was opened.
/// </summary>
public sealed class TournamentLeaderboardScreenEntity : BaseDisposable
{
    /// <summary>
    /// Changing this text would show the explanation again to players who have already seen it.
    /// </summary>
    const string WAITING_SCREEN_TUTORIAL_SAVE = "WAITING_SCREEN_TUTORIAL_SAVE";

    readonly Ctx _ctx;

    public readonly record struct Ctx
    {
        public required Template<TournamentLeaderboardScreenView> ViewTemplate { get; init; }
        public required MultipassTournamentParticipationData Data { get; init; }
        public required ReadOnlyObservableValue<TournamentGroupConfig> TournamentGroupConfig { get; init; }
        /// <summary>
        /// Not read here, like TournamentGroupConfig and PlayTournamentGameCommand: they are only
        /// handed on to the play-again widget.
        /// </summary>
        public required ReadOnlyObservableList<TournamentInfoData> ActiveTournamentsInfo { get; init; }
        public required ObservableCommand<TournamentInfoData> PlayTournamentGameCommand { get; init; }
        public required ReadOnlyObservableValue<string?> PlayerName { get; init; }
        public required ReadOnlyObservableValue<string?> PlayerAvatarImage { get; init; }

        /// <summary>Executed when the player closes the screen, so that the menu goes on with what is next.</summary>
        public required ObservableCommand TournamentResultsCloseCommand { get; init; }
        public required ReactiveEvent<PromptRequestData> TryPromptUserForPushNotifications { get; init; }

        /// <summary>True while the screen is open.</summary>
        public required ObservableValue<bool> Active { get; init; }
        public required IKeyValueStorage RemoteKeyValueStorage { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
        public required NavigationCtx NavigationCtx { get; init; }
    }

    public TournamentLeaderboardScreenEntity(Ctx ctx)
    {
        _ctx = ctx;
        // Shared by the view's close button and the play-again widget. Executing it disposes this
        // entity.
        var close = AddUnsafe(new ObservableCommand());
        AddUnsafe(close.Subscribe(Dispose));
        // This way out disposes the entity directly, without executing
        // TournamentResultsCloseCommand.
        AddUnsafe(ctx.NavigationCtx.CloseTournamentsResults.Subscribe(Dispose));

        var view = AttachComponent(ctx.UiBuilderCtx.MainScreensRoot.Instantiate(ctx.ViewTemplate));
        AddUnsafe(new PlayNewTournamentWidgetEntity(new()
        {
            View = view.PlayNewTournamentWidgetView,
            TournamentParticipationData = ctx.Data,
            TournamentGroupConfig = ctx.TournamentGroupConfig,
            ActiveTournamentsInfo = ctx.ActiveTournamentsInfo,
            PlayTournamentGameCommand = ctx.PlayTournamentGameCommand,
            TournamentResultsCloseCommand = ctx.TournamentResultsCloseCommand,
            CloseViewCommand = close,
        }));
        // The avatar is passed as its current value, not as an observable, so a later change
        // doesn't reach the open view.
        view.SetCtx(new()
        {
            Data = ctx.Data,
            PlayerAvatarImage = ctx.PlayerAvatarImage.Value,
            SpritesStorage = ctx.UiBuilderCtx.SpritesStorage,
            CloseViewCommand = close,
            TournamentResultsCloseCommand = ctx.TournamentResultsCloseCommand,
        });
        view.Leaderboard.Show(CreateRows());
        // Set only after the texts and rows are filled in, so observers of Active don't meet an
        // empty screen.
        ctx.Active.Value = true;
        if (IsInProgress) TryExplainWaiting(view);
    }

    protected override void OnDispose()
    {
        // The ways to close wired up in the constructor all end here, so the prompt is requested
        // on each of them. It is requested while Active is still true.
        _ctx.TryPromptUserForPushNotifications.Notify(new() { Source = "profile_settings" });
        _ctx.Active.Value = false;
    }

    bool IsInProgress => _ctx.Data.state.Value == TournamentParticipationState.InProgress;

    IReadOnlyList<object> CreateRows()
    {
        var rows = new LeaderboardRows(_ctx.UiBuilderCtx.SpritesStorage, _ctx.PlayerName.Value, _ctx.PlayerAvatarImage.Value);
        // Places without a user id are skipped. The result is an array because its length is
        // needed below to tell where the free places begin.
        object[] players = [.. _ctx.Data.leaderboardPlaces
            .Where(place => !string.IsNullOrEmpty(place.user.id))
            .Select(place => rows.Player(place.user, place.reward))];
        // Once the tournament is no longer in progress, places that nobody took are not shown.
        if (!IsInProgress) return players;
        var tournament = _ctx.Data.tournament;
        // With 3 players and a maximum of 5, FreePlaces is given 3 and 5, and its rows follow
        // those of the players.
        return [.. players, .. LeaderboardRows.FreePlaces(players.Length, (int)tournament.maxParticipantCount, tournament.placementsRewards)];
    }

    /// <summary>Once for each player: why there is no result yet.</summary>
    void TryExplainWaiting(TournamentLeaderboardScreenView view)
    {
        if (_ctx.RemoteKeyValueStorage.Load(WAITING_SCREEN_TUTORIAL_SAVE, false)) return;
        // Saved before the popup opens, so it counts as seen even if the player leaves without
        // confirming it.
        _ctx.RemoteKeyValueStorage.Save(WAITING_SCREEN_TUTORIAL_SAVE, true);
        // The popup needs a command of its own, as the one in the constructor would dispose the
        // whole screen. This one only destroys the popup.
        var close = AddUnsafe(new ObservableCommand());
        var popup = view.Node.Instantiate(view.WaitingPlayersTutorialScreen);
        popup.SetCtx(close);
        close.Subscribe(popup.Node.Destroy);
    }
}
