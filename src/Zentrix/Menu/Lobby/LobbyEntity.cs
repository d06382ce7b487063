/*
 * Switches the lobby between the game selector and the tournament selector of one game.
 * SelectGameCommand first tries to start a free tournament for a game not played yet, and
 * otherwise opens the tournament selector and hides the games. BackToLobbyCommand undoes that. The
 * active game in the shared ActivitiesCtx follows both steps, so the challenge widgets know which
 * game to filter by.
 */
using Velkor.Zentrix.Config;
using Velkor.Zentrix.Games;
using Velkor.Zentrix.Menu.Lobby.Challenges;
using Velkor.Zentrix.Menu.Lobby.Tournaments;
using Velkor.Zentrix.Sessions;
using Velkor.Zentrix.Sessions.Storage;
using Velkor.Zentrix.Tournaments;
using Velkor.Zentrix.Tournaments.Data;

namespace Velkor.Zentrix.Menu.Lobby;

/// <summary>
/// Leads the player to a tournament: first the games, then the tournaments of one. The first game of a kind starts at
/// once, in a tournament that costs nothing.
/// </summary>
public sealed class LobbyEntity : BaseDisposable
{
    readonly Ctx _ctx;
    /// <summary>
    /// Null while the games are shown. OnSelectGame relies on this to avoid opening a second
    /// selector.
    /// </summary>
    TournamentSelectorEntity? _tournamentSelector;

    public readonly record struct Ctx
    {
        public required LobbyView View { get; init; }
        public required ReadOnlyObservableValue<TournamentGroupConfig> TournamentGroupConfig { get; init; }
        public required ReadOnlyObservableList<GameData> Games { get; init; }
        public required ReadOnlyObservableList<TournamentInfoData> AllTournaments { get; init; }
        public required ObservableCommand<TournamentInfoData> PlayInTournamentCommand { get; init; }
        public required ObservableValue<TournamentInfoData?> LastPlayTournamentData { get; init; }
        public required ObservableCommand RefreshTournamentsUiListCommand { get; init; }
        public required ObservableCommand<GameType> SelectGameCommand { get; init; }
        public required ObservableCommand BackToLobbyCommand { get; init; }

        /// <summary>Kept on the server.</summary>
        public required IKeyValueStorage RemoteKeyValueStorage { get; init; }
        public required ActivitiesCtx ActivitiesCtx { get; init; }
        public required UiBuilderCtx UiBuilderCtx { get; init; }
    }

    public LobbyEntity(Ctx ctx)
    {
        _ctx = ctx;
        AddUnsafe(new GameSelectorEntity(new()
        {
            View = ctx.View.GameSelectorView,
            Games = ctx.Games,
            SelectGameCommand = ctx.SelectGameCommand,
        }));
        AddUnsafe(ctx.SelectGameCommand.Subscribe(OnSelectGame));
        AddUnsafe(ctx.BackToLobbyCommand.Subscribe(OnBackToLobby));
    }

    /// <summary>
    /// The selector comes and goes with each visit, so it is disposed here rather than registered
    /// with AddUnsafe like the parts that last as long as the lobby.
    /// </summary>
    protected override void OnDispose() => _tournamentSelector?.Dispose();

    void OnSelectGame(GameType gameType)
    {
        // The free first game is tried before the check for an open selector, so it can start even
        // while the tournaments are shown.
        if (TryPlayGameTutorial(gameType) || _tournamentSelector is not null) return;
        // Must be set before the selector opens, because the challenge bar reads this value when
        // it fills and doesn't subscribe to it.
        _ctx.ActivitiesCtx.ActiveGameType.Value = gameType;
        _tournamentSelector = _ctx.View.Node.Open(() => new TournamentSelectorEntity(new()
        {
            ViewTemplate = _ctx.View.TournamentSelectorView,
            Root = _ctx.View.Node,
            ActiveGameType = gameType,
            TournamentGroupConfig = _ctx.TournamentGroupConfig,
            BackToLobbyCommand = _ctx.BackToLobbyCommand,
            AllTournaments = _ctx.AllTournaments,
            RefreshTournamentsUiListCommand = _ctx.RefreshTournamentsUiListCommand,
            PlayInTournamentCommand = _ctx.PlayInTournamentCommand,
            LastPlayTournamentData = _ctx.LastPlayTournamentData,
            ActivitiesCtx = _ctx.ActivitiesCtx,
            UiBuilderCtx = _ctx.UiBuilderCtx,
        }));
        _ctx.View.GameSelectorView.Node.Active = false;
    }

    void OnBackToLobby()
    {
        // The command may arrive with no selector open; the rest then just restores the state that
        // the games need.
        _tournamentSelector?.Dispose();
        _tournamentSelector = null;
        _ctx.ActivitiesCtx.ActiveGameType.Value = GameType.None;
        _ctx.View.GameSelectorView.Node.Active = true;
    }

    /// <summary>
    /// Returns true only if a tournament was started, which tells OnSelectGame to leave the lobby
    /// as it is.
    /// </summary>
    bool TryPlayGameTutorial(GameType gameType)
    {
        var game = _ctx.Games.FirstOrDefault(game => game.type == gameType);
        var played = _ctx.RemoteKeyValueStorage.Load<string[]>(MultipassTournamentGamePm.PLAYED_GAMES_SAVE, []);
        // The saved list holds scene names, not game types, so the game's data is needed for the
        // comparison. An absent list loads as empty, which counts as nothing played.
        if (game is null || played.Contains(game.scene)) return false;

        // Of several open free entries the lowest order index wins: with 4 and 2, the entry with 2
        // starts. With none, the player gets the tournament list instead.
        var entry = _ctx.AllTournaments
            .Where(entry => entry.MultipassData.game.type == gameType && entry.IsAdsEntry && entry.IsOpen())
            .MinBy(entry => entry.MultipassData.orderIndex);
        if (entry is null) return false;
        _ctx.PlayInTournamentCommand.Execute(entry);
        return true;
    }
}
